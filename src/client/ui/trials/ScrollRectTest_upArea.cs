/// <summary>Logs each press and click on its object, for developers.</summary>
public sealed class ScrollRectTest_upArea : Component, IPointerDown, IPointerClick
{
    public void OnPointerDown(PointerEvent? e) => Log.Info($"{Object.Name}: up area - down");
    public void OnPointerClick(PointerEvent? e) => Log.Info($"{Object.Name}: up area - click");
}
