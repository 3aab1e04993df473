public enum eWindowMode { NORMAL = 0, MODAL = 1, DIFFERED = 2 }
