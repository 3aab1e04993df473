namespace BattleArhive;

public delegate void dOnSaveRecordComplete(bool isSuccess);

/// <summary>Keeps finished battles.</summary>
public interface IRecorder
{
    /// <summary>Answers once.</summary>
    void SaveRecord(string recordId, string userId, string opponentId, float coolIndex, int arena, DateTime createTime, IBattleHeader battleHeader, byte[] battle, dOnSaveRecordComplete? clbk);
}
