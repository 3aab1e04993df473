using NetWork;

namespace ProfConfig;

public sealed class BotConfPreset(IDataObject dataObj, ILocalPlayer localPlayer) : IBotConfPreset
{
    public string pr_Type => dataObj.ForcedGetString("type");
    public eCard[] pr_ExcludeCards => dataObj.Array("exclude_cards").Texts(CardEnumConvert.ToEnum);
    public int pr_StrongCardsCount => dataObj.ForcedGetInt("strong_cards");
    public int pr_MidCardsCount => dataObj.ForcedGetInt("mid_cards");

    public int pr_AddCardsLvl
    {
        get
        {
            var levels = dataObj.ForcedGetInt("add_cards_lvl");
            return levels > 1 && localPlayer.pr_Arena < 3 ? 1 : levels;
        }
    }

    public int pr_CardsCountWithAddLvl => dataObj.ForcedGetInt("cards_count_with_add_lvl");
    public float pr_StupidAct_one => dataObj.ForcedGetFloat("stupid_act");
    public bool pr_UseUlt => dataObj.ForcedGetString("use_ult") == "true";
    public float pr_PenaltyProbability => dataObj.ForcedGetFloat("penalty_probability");
    public float pr_WaitingCoef_one => dataObj.ForcedGetFloat("waiting_coef");
    public string[] pr_Heuristics => dataObj.Array("heuristics").Texts(name => name);
}
