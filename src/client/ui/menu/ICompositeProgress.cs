public interface ICompositeProgress
{
    void ClearValues();

    /// <summary>Adds a point; the numbers rise from point to point.</summary>
    void PushValue(int nextVal, float fillProgress);

    void Fill(int val);
}
