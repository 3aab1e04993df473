partial class VCardGui_bloodsuckers
{
    [Template("VCardGui_bloodsuckers")]
    static SceneObject Layout()
    {
        var root = new SceneObject("VCardGui_bloodsuckers");
        var places = new SceneObject[3];
        for (var i = 0; i < places.Length; i++)
            places[i] = new("Place" + i, root) { LocalPosition = new(86, 78 - 50 * i, 0) };
        root.Add<VCardGui_bloodsuckers>(self =>
        {
            self.m_Places = places;
            self.m_Group = root.Add<OpacityGroup>();
            self.m_BuffPrefab = Icon("IconBuffAttack");
            self.m_DebuffPrefab = Icon("IconDebuffAttack");
            self.m_FreezePrefab = Icon("IconFreeze");
            self.m_PoisonPrefab = Icon("IconPoison");
            self.m_ShadowPrefab = Icon("IconShadow");
            self.m_SlimePrefab = Icon("IconSlime");
            self.m_WebPrefab = Icon("IconNet");
            self.m_WaterShieldPrefab = Icon("IconWaterShield");
        });
        return root;

        static VCardGui_bs Icon(string name) => Templates.Original<VCardGui_bs>("VCardGui_bs/" + name)!;
    }
}
