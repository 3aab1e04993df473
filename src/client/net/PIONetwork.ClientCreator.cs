using Quillmark.Backend;
using Quillmark.Engine;

namespace NetWork;

public partial class PIONetwork
{
    public delegate void dOnCreateNetClient(IBackendClient client);

    /// <summary>Logs in, as often as it takes.</summary>
    public static class ClientCreator
    {
        /// <summary>For a device that registers: it signs the time, anew for each attempt.</summary>
        public static void CreateNetClientPublic(string userId, ICoroutineManager coroutineManager, dOnCreateNetClient clbk) =>
            Start("public", userId, () => CreateAuth(userId, NetConfig.Entry.RegistrationSecret), coroutineManager, clbk);

        public static void CreateNetClientAuth(string userId, string authCode, ICoroutineManager coroutineManager, dOnCreateNetClient clbk) =>
            Start("auth", userId, () => authCode, coroutineManager, clbk);

        public static string CreateAuth(string userId, string sharedSecret) => Secrets.SignTime(userId, sharedSecret, Clock.UtcNow);

        static void Start(string method, string userId, Func<string> getAuth, ICoroutineManager coroutineManager, dOnCreateNetClient clbk)
        {
            Trace(3, new LogParams("userid", userId));
            coroutineManager.StartCoroutine(Repeat<IBackendClient>(
                done => NetConfig.Entry.Backend.Authenticate(NetConfig.SERVER_NAME, method, userId, getAuth(), done),
                () => false,
                answer =>
                {
                    if (answer.Error is { } error)
                    {
                        Trace(6, error);
                        JXAnalitics.JX_TestAnalytic.Inst.WritePIOConnectionError(error.Message);
                        return eNext.AFTER_PAUSE;
                    }
                    Trace(5);
                    clbk(answer.Value!);
                    return eNext.END;
                }));
        }
    }
}
