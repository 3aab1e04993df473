using GameModel;

namespace GameRoom;

/// <summary>By these a tutorial's script holds its battle and lets it go on.</summary>
public sealed class TutorialSwitches
{
    bool m_IsCanGoNext;
    bool m_IsTutorial5;
    Action? m_OnStateActivated;

    /// <summary>The battle's opponent, once it has come.</summary>
    public IBot_forClientTutorial? pr_Bot { get; internal set; }

    /// <summary>What the battle's rules leave to a script; known once the battle is set up.</summary>
    public BattleEnvironment? pr_Rules { get; internal set; }

    /// <summary>The opponent's cards are dealt alone; the player's follow once the script allows it.</summary>
    public bool m_IsTutorial1;

    /// <summary>The player's cards may be dealt.</summary>
    public bool pr_IsCanGoNext
    {
        get => m_IsCanGoNext;
        set
        {
            m_IsCanGoNext = value;
            pr_Tutorial1State?.OnSwitch();
        }
    }

    /// <summary>While set, the battle halts whenever a turn would go on.</summary>
    public bool pr_IsTutorial5
    {
        get => m_IsTutorial5;
        set
        {
            m_IsTutorial5 = value;
            pr_Tutorial5State?.OnSwitch();
        }
    }

    /// <summary>The battle has halted; a handler that comes while it stands still is called at once.</summary>
    public event Action? ev_OnStateActivated
    {
        add
        {
            m_OnStateActivated += value;
            if (pr_Tutorial5State is not null)
                value?.Invoke();
        }
        remove => m_OnStateActivated -= value;
    }

    internal State_Tutorial1OpponentCards? pr_Tutorial1State { get; set; }
    internal State_Tutorial5Battle? pr_Tutorial5State { get; set; }

    internal void OnStateActivated() => m_OnStateActivated?.Invoke();
}
