/// <summary>Takes its object away after a while; never when the time is 0.</summary>
public sealed class SelfDestruct : Component
{
    public float selfdestruct_in = 4;

    protected override void OnStart()
    {
        if (selfdestruct_in != 0)
            Object.DestroyAfter(selfdestruct_in);
    }
}
