using Clans;
using NetWork;

namespace Prof;

/// <summary>The profile's copy of the name, emblem and other basic data of the player's clan.</summary>
public sealed class ProfClanHeader(IDataObject dataObject) : IClanHeader
{
    readonly ProfClanHeaderInfo m_Info = new(dataObject);

    public ProfClanHeader(IDataObject dataObject, IClanHeader header) : this(dataObject)
    {
        dataObject.Add("id", header.pr_ClanId);
        dataObject.Add("public_id", header.pr_ClanPublicId);
        m_Info = new(dataObject, header);
        dataObject.Add("type", ClanTypeEnumConvert.ToString(header.pr_ClanType));
        dataObject.Add("members", header.pr_MembersCount);
    }

    public string pr_ClanId => dataObject.ForcedGetString("id");
    public string pr_ClanPublicId => dataObject.ForcedGetString("public_id");
    public string pr_ClanName => m_Info.pr_ClanName;
    public eClanType pr_ClanType => ClanTypeEnumConvert.ToEnum(dataObject.ForcedGetString("type"));
    public ClanIcon pr_ClanIcon => m_Info.pr_ClanIcon;
    public int pr_MembersCount => dataObject.ForcedGetInt("members");
}
