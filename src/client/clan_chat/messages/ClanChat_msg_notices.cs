using Clans;

/// <summary>Notice that a player has joined the clan.</summary>
public sealed class ClanChat_msg_joined : ClanChat_msg_notice
{
    protected override string pr_TextId => "CCS_JOINED_CLAD";
    protected override (string Name, string UserId) GetMember(IVBlock block) => block.To<VBlockJoin>()!.pr_User.GetNameAndId();
    [Template("ClanChat_msg_joined")] static SceneObject Layout() => New<ClanChat_msg_joined>();
}

/// <summary>Notice that a member has left the clan.</summary>
public sealed class ClanChat_msg_left : ClanChat_msg_notice
{
    protected override string pr_TextId => "CCS_LEFT_CLAN";
    protected override (string Name, string UserId) GetMember(IVBlock block) => block.To<VBlockLeft>()!.pr_User.GetNameAndId();
    [Template("ClanChat_msg_left")] static SceneObject Layout() => New<ClanChat_msg_left>();
}

/// <summary>Notice that a member was removed by another one.</summary>
public sealed class ClanChat_msg_kicked : ClanChat_msg_notice
{
    protected override string pr_TextId => "CCS_KICKED";
    protected override (string Name, string UserId) GetMember(IVBlock block) => block.To<VBlockKick>()!.pr_KikedUser.GetNameAndId();
    protected override string GetActor(IVBlock block) => block.To<VBlockKick>()!.pr_DominatorUser.pr_UserName;
    [Template("ClanChat_msg_kicked")] static SceneObject Layout() => New<ClanChat_msg_kicked>();
}

/// <summary>Base class of the notices about a member's promotion or demotion.</summary>
public abstract class ClanChat_msg_newRole : ClanChat_msg_notice
{
    protected override string pr_TextId => GetTextId(pr_Block.To<VBlockPromotion>()!);

    internal static string GetTextId(VBlockPromotion block) => !ClanMemberRoleEnumConvert.IsPromotion(block.pr_FromRole, block.pr_ToRole) ? "CCS_DEMOTED"
        : block.pr_ToRole == eClanMemberRole.CHIEF ? "CCS_LEADS" : "CCS_PROMOTED";

    protected override (string Name, string UserId) GetMember(IVBlock block) => block.To<VBlockPromotion>()!.pr_PromoutedUser.GetNameAndId();
    protected override string GetActor(IVBlock block) => block.To<VBlockPromotion>()!.pr_DominatorUser.pr_UserName;
}

/// <summary>Notice that a member was promoted.</summary>
public sealed class ClanChat_msg_promote : ClanChat_msg_newRole
{
    [Template("ClanChat_msg_promote")] static SceneObject Layout() => New<ClanChat_msg_promote>();
}

/// <summary>Notice that a member was demoted.</summary>
public sealed class ClanChat_msg_demote : ClanChat_msg_newRole
{
    [Template("ClanChat_msg_demote")] static SceneObject Layout() => New<ClanChat_msg_demote>();
}

/// <summary>Notice that a member has accepted a player's request to join.</summary>
public sealed class ClanChat_msg_acceptedJoin : ClanChat_msg_notice
{
    protected override string pr_TextId => "CCS_ACCEPTED";
    protected override string pr_AfterName => "\n";
    protected override (string Name, string UserId) GetMember(IVBlock block) => (block.To<VBlockJoinRequestResult>()!.pr_UserName, block.pr_Block.pr_ReceiverUserId);

    protected override string GetActor(IVBlock block) => block.To<VBlockJoinRequestResult>()!.pr_AcceptorUser.pr_UserName;
    [Template("ClanChat_msg_acceptedJoin")] static SceneObject Layout() => New<ClanChat_msg_acceptedJoin>(2);
}

/// <summary>Extension that returns a member's name together with his id.</summary>
static class ClanUserNames
{
    public static (string Name, string UserId) GetNameAndId(this IClanUser user) => (user.pr_UserName, user.pr_UserId);
}
