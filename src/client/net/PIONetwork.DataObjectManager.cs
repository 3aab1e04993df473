namespace NetWork;

public partial class PIONetwork
{
    public interface IDataObjectManager
    {
        void PushObject(PIODataObject dataObject);
        void RemoveAllObjects();
    }

    /// <summary>The objects of one connection; when it ends, none of them is saved any more.</summary>
    public class DataObjectManager : IDataObjectManager
    {
        private readonly List<PIODataObject> m_Objects = [];

        public virtual void PushObject(PIODataObject dataObject) => m_Objects.Add(dataObject);

        public virtual void RemoveAllObjects()
        {
            foreach (PIODataObject dataObject in m_Objects)
                dataObject.m_IsDisableSave = true;
            m_Objects.Clear();
        }
    }
}
