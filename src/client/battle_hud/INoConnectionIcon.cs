public interface INoConnectionIcon
{
    /// <summary>While it is registered, some rooms may be lost without a word.</summary>
    void AddUnactiveObj(NoConnectionIcon.DisableObj obj);

    void RemoveUnactiveObj(string objId);

    /// <summary>From now on, having no connection at all counts as a lost one.</summary>
    void Show();

    void Hide();
}
