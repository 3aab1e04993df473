using System.Numerics;

namespace Quillmark.Tests.Engine;

/// <summary>A visible element that reports when it is drawn, pressed, released and clicked.</summary>
sealed class TestElement : Graphic, IPointerDown, IPointerUp, IPointerClick
{
    /// <summary>Called with what has happened and the name of the object, such as "click button".</summary>
    public Action<string>? Reported;

    /// <summary>Called with the opacity and the scale in which the element is drawn.</summary>
    public Action<float, float>? Drawn;
    public Action? Clicked;

    public TestElement() => CatchesPointer = true;

    public static TestElement New(string name, float width, float height, SceneObject? parent = null, Action<TestElement>? setUp = null) =>
        UiRect.New(name, width, height, parent).Add(setUp);

    protected override void Draw(IPainter painter, in Matrix3x2 world, Colour colour)
    {
        if (painter.Rehearsal is not null)
            return;
        Reported?.Invoke($"draw {Object.Name}");
        Drawn?.Invoke(colour.A, world.M11);
    }

    public void OnPointerDown(PointerEvent? e) => Reported?.Invoke($"down {Object.Name}");
    public void OnPointerUp(PointerEvent? e) => Reported?.Invoke($"up {Object.Name}");

    public void OnPointerClick(PointerEvent? e)
    {
        Reported?.Invoke($"click {Object.Name}");
        Clicked?.Invoke();
    }
}
