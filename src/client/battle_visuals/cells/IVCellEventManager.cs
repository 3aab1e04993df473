public interface IVCellEventManager_internal : IVCellEventManager
{
    void Init();
    void Dispose();
}
