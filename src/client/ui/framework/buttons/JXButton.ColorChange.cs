partial class JXButton
{
    /// <summary>Darkens the images and texts of a button while it is disabled.</summary>
    public sealed class ColorChange(JXButton obj)
    {
        const float DARK_COEF = 0.8f;

        /// <summary>An image or text with its original colours.</summary>
        sealed class ColorObj(Graphic obj)
        {
            readonly Colour m_FromColor = obj.Colour;
            readonly Colour? m_FromLower = (obj as Label)?.LowerColour;

            public void Interpolate(float delta)
            {
                obj.Colour = Colour.Lerp(m_FromColor, Dark(m_FromColor), delta);
                if (m_FromLower is { } lower)
                    ((Label)obj).LowerColour = Colour.Lerp(lower, Dark(lower), delta);
            }

            static Colour Dark(Colour colour) => colour * new Colour(DARK_COEF, DARK_COEF, DARK_COEF);
        }

        readonly List<ColorObj> m_ObjectsWithColor = [];

        /// <param name="withOwnGraphic">False to leave the graphic on the button's own object as it is.</param>
        public void Darken(bool withOwnGraphic)
        {
            Restore();
            foreach (var graphic in obj.Object.GetAllBelow<Graphic>(withInactive: true))
                if (withOwnGraphic || graphic.Object != obj.Object)
                    m_ObjectsWithColor.Add(new(graphic));
            Show(1);
        }

        public void Restore()
        {
            Show(0);
            m_ObjectsWithColor.Clear();
        }

        void Show(float delta)
        {
            foreach (var coloured in m_ObjectsWithColor)
                coloured.Interpolate(delta);
        }
    }
}
