using System.Collections;

namespace NetWork;

public partial class PIONetwork
{
    /// <summary>Saves an object until it is stored. Only a full disk ends that: the player has to make room.</summary>
    public sealed class SaveWithoutFail
    {
        public SaveWithoutFail(ICoroutineManager coroutineManager, IErrorCatcher errorCatcher, IDataObject? obj, Action? clbk)
        {
            Assert.Check(obj is PIODataObject, "Obj is not PIODataObject class");
            if (obj is not PIODataObject dataObject || dataObject.m_IsDisableSave)
                return;
            Assert.Check(dataObject.m_IsWritable, "Obj is not writable");
            if (dataObject.m_IsWritable)
                coroutineManager.StartCoroutine(TryToSave_corotine(errorCatcher, dataObject, clbk));
        }

        static IEnumerator TryToSave_corotine(IErrorCatcher errorCatcher, PIODataObject obj, Action? clbk)
        {
            while (true)
            {
                bool? isSaved = null;
                obj.Save(isSuccess => isSaved = isSuccess, true);
                do
                {
                    yield return null;
                    if (isSaved is null && (obj.m_IsDisableSave || !obj.m_IsWritable))
                        yield break;
                }
                while (isSaved is null);
                if (isSaved.Value)
                    break;
                if (Folders.IsFull)
                {
                    errorCatcher.ProcessInternalError(new NetError(eNetworkError.UNKWNOWN, "The disk is full", 0));
                    yield break;
                }
                yield return new WaitSeconds(NetConfig.WAIT_TIME_AFTER_ERR);
            }
            clbk?.Invoke();
        }
    }
}
