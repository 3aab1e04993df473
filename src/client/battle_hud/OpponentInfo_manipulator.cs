public sealed class OpponentInfo_manipulator : PanelSlider
{
    const float HIDE_Y = 415;

    protected override float HiddenPlace => HIDE_Y;
}
