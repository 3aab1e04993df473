using OCardInit;
using ProfConfig;

namespace GameRoom;

/// <summary>What the room's owner has said about the battle.</summary>
public interface IWaitingBattlePrimaryInit
{
    void OnGotMessage(ePlayer player, NetMessage msg);
    bool IsComplete { get; }

    /// <summary>Null when no card has a place of its own.</summary>
    IOrderCardInit? GetData { get; }
    IProfileConfigRemoteModifier? GetProfileConfigRemoteModifier { get; }
    bool pr_IsTraining { get; }
    bool pr_IsClanBattle { get; }
    bool pr_IsFriendBattle { get; }
    eHolidayEvents pr_HolidayEvent { get; }
}
