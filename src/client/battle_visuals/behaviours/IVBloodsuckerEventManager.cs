public interface IVBloodsuckerEventManager_internal : IVBloodsuckerEventManager
{
    void Init();
    void Dispose();
}
