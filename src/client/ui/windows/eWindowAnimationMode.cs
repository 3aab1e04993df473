/// <summary>What happens to a window. It is hidden while another one is open in front of it.</summary>
public enum eWindowAnimationMode { OPEN = 0, CLOSE = 1, HIDE = 2, SHOW = 3 }
