public enum eWindowAnimationMode { OPEN = 0, CLOSE = 1, HIDE = 2, SHOW = 3 }
