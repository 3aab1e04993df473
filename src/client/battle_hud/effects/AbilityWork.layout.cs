partial class AbilityWork
{
    public static AbilityWork New(string name, string ribbonSprite, float y, SceneObject parent)
    {
        var ribbon = UiParts.Drawing(name, ribbonSprite, parent, 790, 130).At(0, y);
        var text = UiParts.Text("Text", ribbon.Object, 74, 640).At(0, 10);
        (text.Colour, text.LowerColour) = (Colour.Hex("#FFF08A"), Colour.Hex("#FFB92E"));
        return ribbon.Object.Add<AbilityWork>(self => (self.m_Img, self.m_Text) = (ribbon, text));
    }
}
