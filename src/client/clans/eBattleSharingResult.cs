/// <summary>Result of sharing a recorded battle in the clan's chat.</summary>
public enum eBattleSharingResult
{
    SUCCESS,

    /// <summary>The cooldown since the last shared battle is not over yet.</summary>
    FAIL_TIME,

    FAIL_SERVER,
}

/// <param name="timeToNextShare">Remaining cooldown in seconds if the result is FAIL_TIME; otherwise 0.</param>
public delegate void dOnBattleSharingResult(eBattleSharingResult result, int timeToNextShare);
