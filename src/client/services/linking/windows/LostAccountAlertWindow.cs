using Quillmark.Engine;

/// <summary>The account of the game services already has another profile: does the player want that one?</summary>
public sealed class LostAccountAlertWindow : Component
{
    public delegate void dOnClose(bool isYesClick);

    public static void CreateWindow(string anotherPlayerName, int anotherPlayerLvl, dOnClose? onCloseClbk) => onCloseClbk?.Invoke(false);
}
