/// <summary>Kind of a window. The window manager treats all kinds alike.</summary>
public enum eWindowMode { NORMAL = 0, MODAL = 1, DIFFERED = 2 }
