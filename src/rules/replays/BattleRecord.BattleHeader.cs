using GameRoom;
using NetWork;

namespace BattleArhive;

public sealed partial class BattleRecord
{
    public sealed class BattleHeader : IBattleHeader
    {
        public enum eKey
        {
            CREATE_TIME,
            GOAL_STATE,
            WINNER,
            PLAYER_1_SKULLS,
            PLAYER_2_SKULLS,
            PLAYER_1,
            PLAYER_2,
        }

        public BattleHeader(IDataObject stored)
        {
            pr_CreateTime = stored.ForcedGetDateTime("crt_time");
            pr_GoalState = GoalStateEnumConvert.ToEnum(stored.ForcedGetString("goal_state"));
            pr_Winner = pr_GoalState == eGoalState.DEAD_HEAT ? ePlayer._END : Player.ToEnum(stored.ForcedGetString("winner"));
            pr_Player1Skulls = stored.ForcedGetInt("player_1_skulls");
            pr_Player2Skulls = stored.ForcedGetInt("player_2_skulls");
            pr_Player1 = new BattlePlayer(stored.ForcedGetDataObjectOrReturnEmpty("player_1"));
            pr_Player2 = new BattlePlayer(stored.ForcedGetDataObjectOrReturnEmpty("player_2"));
        }

        public BattleHeader(NetMessage message)
        {
            var msg = message.To<eKey>();
            pr_CreateTime = RecorderTimeConvert.FromTicks(msg.GetLong(eKey.CREATE_TIME));
            pr_GoalState = msg.GetEnum<eGoalState>(eKey.GOAL_STATE);
            pr_Winner = msg.GetEnum<ePlayer>(eKey.WINNER);
            pr_Player1Skulls = msg.GetInt(eKey.PLAYER_1_SKULLS);
            pr_Player2Skulls = msg.GetInt(eKey.PLAYER_2_SKULLS);
            pr_Player1 = new BattlePlayer(Part(msg, eKey.PLAYER_1));
            pr_Player2 = new BattlePlayer(Part(msg, eKey.PLAYER_2));
        }

        public DateTime pr_CreateTime { get; }
        public eGoalState pr_GoalState { get; }
        public ePlayer pr_Winner { get; }
        public int pr_Player1Skulls { get; }
        public int pr_Player2Skulls { get; }
        public IBattlePlayer pr_Player1 { get; }
        public IBattlePlayer pr_Player2 { get; }

        public static void Serialize(IDataObject to, IBattleHeader header)
        {
            to.Add("crt_time", header.pr_CreateTime);
            to.Add("goal_state", GoalStateEnumConvert.ToString(header.pr_GoalState));
            to.Add("winner", header.pr_GoalState == eGoalState.DEAD_HEAT ? "" : Player.ToString(header.pr_Winner));
            to.Add("player_1_skulls", header.pr_Player1Skulls);
            to.Add("player_2_skulls", header.pr_Player2Skulls);
            BattlePlayer.Serialize(to.GetDataObjOrCreate("player_1"), header.pr_Player1);
            BattlePlayer.Serialize(to.GetDataObjOrCreate("player_2"), header.pr_Player2);
        }

        public static NetMessage Serialize(IBattleHeader header)
        {
            var msg = new Msg<eKey>();
            msg.Set(eKey.CREATE_TIME, header.pr_CreateTime.Ticks);
            msg.Set(eKey.GOAL_STATE, header.pr_GoalState);
            msg.Set(eKey.WINNER, header.pr_Winner);
            msg.Set(eKey.PLAYER_1_SKULLS, header.pr_Player1Skulls);
            msg.Set(eKey.PLAYER_2_SKULLS, header.pr_Player2Skulls);
            msg.Set(eKey.PLAYER_1, BattlePlayer.Serialize(header.pr_Player1));
            msg.Set(eKey.PLAYER_2, BattlePlayer.Serialize(header.pr_Player2));
            return msg;
        }
    }
}
