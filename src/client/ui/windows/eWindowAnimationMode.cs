/// <summary>The animations of a window: it opens or closes, is hidden when another window opens in front of it, or is shown again.</summary>
public enum eWindowAnimationMode { OPEN = 0, CLOSE = 1, HIDE = 2, SHOW = 3 }
