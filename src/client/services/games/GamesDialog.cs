namespace JXGameServices;

/// <summary>Asks the player whether the gaming platform may sign him in.</summary>
public sealed class GamesDialog : SystemDialog
{
    public static GamesDialog Open(Action<bool> onAnswer)
    {
        var dialog = Templates.Copy<GamesDialog>("GamesDialog")!;
        dialog.m_OnAnswer = onAnswer;
        return dialog;
    }

    [Template("GamesDialog")]
    static SceneObject Layout()
    {
        var self = Layout<GamesDialog>("GAMES_DIALOG_CAPTION", "gamepad", "GAMES_DIALOG_TEXT", GameButton.eLook.GREEN, out _, out var yes);
        yes.Text().Object.Add<ZORIZ.LanguageStr>(static t => t.m_Id = "GAMES_DIALOG_YES");
        return self.Object;
    }
}
