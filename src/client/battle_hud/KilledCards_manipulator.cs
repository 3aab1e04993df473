/// <summary>Slides the numbers of killed cards into view and out of it.</summary>
public sealed class KilledCards_manipulator : PanelSlider
{
    const float HIDDEN_OFFSET = 115;

    protected override float HiddenOffset => HIDDEN_OFFSET;
    protected override bool IsSideways => true;
}
