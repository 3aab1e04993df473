// What the panels of the clan's chest show; all times are seconds.

public interface IClanChat_chestsPanels_data
{
    event Action? ev_OnChangeState;
    eClanChat_chestsPanels pr_State { get; }
    IClanChat_chestsPanels_data_open pr_Open { get; }
    IClanChat_chestsPanels_data_startsIn pr_StartsIn { get; }
    IClanChat_chestsPanenels_data_endsIn pr_EndsIn { get; }
    IClanChat_chestsPanels_data_inProcess pr_InProcess { get; }
}

public interface IClanChat_chestsPanels_data_open
{
    int pr_ChestsCount { get; }
    int pr_AllChestsCount { get; }
}

public interface IClanChat_chestsPanels_data_startsIn
{
    int pr_Time { get; }
}

public interface IClanChat_chestsPanenels_data_endsIn
{
    int pr_Time { get; }
}

/// <summary>The skulls count towards the next chest.</summary>
public interface IClanChat_chestsPanels_data_inProcess
{
    int pr_SkullsCount { get; }
    int pr_AllSkullsCount { get; }
    int pr_Time { get; }
    int pr_ChestsCount { get; }
    int pr_AllChestsCount { get; }
}
