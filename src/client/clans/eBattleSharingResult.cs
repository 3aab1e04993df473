public enum eBattleSharingResult
{
    SUCCESS,
    FAIL_TIME,
    FAIL_SERVER,
}

/// <param name="timeToNextShare">Seconds.</param>
public delegate void dOnBattleSharingResult(eBattleSharingResult result, int timeToNextShare);
