using Quillmark.Engine;

/// <summary>A message of the player himself.</summary>
public sealed class ClanChat_msg_self : ClanChat_msg_text
{
    [Template("ClanChat_msg_self")]
    static SceneObject Layout()
    {
        var self = New<ClanChat_msg_self>("chat_bubble_own", 1, "#1B3F96", "#4A7AB0", out var name);
        name.Object.Add<ZORIZ.LanguageStr>(static l => l.m_Id = "CCS_YOU");
        return self.Object;
    }
}
