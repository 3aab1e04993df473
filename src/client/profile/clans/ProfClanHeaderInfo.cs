using Clans;
using NetWork;

namespace Prof;

/// <summary>The name and emblem of a clan, as stored in a profile.</summary>
public class ProfClanHeaderInfo(IDataObject dataObject) : IClanHeaderInfo
{
    public ProfClanHeaderInfo(IDataObject dataObject, IClanHeaderInfo info) : this(dataObject)
    {
        dataObject.Add("name", info.pr_ClanName);
        dataObject.Add("icon", info.pr_ClanIcon.pr_Index);
    }

    public string pr_ClanName => dataObject.ForcedGetString("name");
    public ClanIcon pr_ClanIcon => new(dataObject.ForcedGetInt("icon"));
}
