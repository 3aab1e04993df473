using Game;

namespace GameModel;

/// <summary>Strikes without a push, then steps aside.</summary>
public sealed class Card_Goblin : Card
{
    public new enum eMsg
    {
        DIR,
        IS_NEED_TO_RETREAT,
    }

    eDir m_Dir;
    bool m_IsNeedRetreat;

    protected override void OwnState_w(OwnState state) => state.Of<eMsg>().Enum(eMsg.DIR, ref m_Dir).Bool(eMsg.IS_NEED_TO_RETREAT, ref m_IsNeedRetreat);

    protected override void PlayerMove_w(eDir dir)
    {
        m_Dir = dir;
        Run(dir);
    }

    protected override bool Strike_w(ICard enemy)
    {
        var isStruck = Hit(enemy);
        m_IsNeedRetreat |= isStruck;
        return isStruck;
    }

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (commandType == eTurnCommand.RETREAT && Take(ref m_IsNeedRetreat))
            Withdraw(m_Dir);
    }
}
