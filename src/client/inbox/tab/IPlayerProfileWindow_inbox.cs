/// <summary>One letter in the list.</summary>
public interface IPlayerProfileWindow_inbox
{
    void Remove();
}
