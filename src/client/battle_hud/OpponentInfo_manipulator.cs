/// <summary>Slides the opponent's portrait, name and clan into view and out of it.</summary>
public sealed class OpponentInfo_manipulator : PanelSlider
{
    const float HIDDEN_OFFSET = 415;

    protected override float HiddenOffset => HIDDEN_OFFSET;
}
