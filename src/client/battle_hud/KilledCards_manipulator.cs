public sealed class KilledCards_manipulator : PanelSlider
{
    const float HIDE_X = 115;

    protected override float HiddenPlace => HIDE_X;
    protected override bool IsSideways => true;
}
