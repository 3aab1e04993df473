namespace ZORIZ;

/// <summary>Elements of one name, in document order.</summary>
public sealed class XMLNodeList : List<XMLNode>
{
    /// <summary>Gives the new count.</summary>
    public int Push(XMLNode node)
    {
        Add(node);
        return Count;
    }

    public XMLNode Pop()
    {
        var last = this[^1];
        Remove(last);
        return last;
    }
}
