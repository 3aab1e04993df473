namespace NetWork;

public partial class PIONetwork
{
    /// <summary>Whether this client may use the backend. Calculated on each access, because a closed backend may open at a known time.</summary>
    public sealed class CloudState(IDataObject? cloudState) : ICloudState
    {
        readonly IDataObject? m_CloudState = cloudState;
        IDataObject? m_CloudUnavailable;

        public void SetCloudUnavailable(IDataObject cloudUnavailable) => m_CloudUnavailable = cloudUnavailable;

        public eCloudState pr_State
        {
            get
            {
                if (pr_Redirect is not null)
                    return eCloudState.NEED_REDIRECT;
                var state = GetBaseState();
                return state == eCloudState.TECHNICAL_WORKS && IsTester() ? eCloudState.OK : state;
            }
        }

        public int pr_SecondsToStart => Math.Max(0, GetSecondsToStart());

        /// <summary>Address from which the player can get a new version. Empty on another player's host, because a hostile one could offer its own program.</summary>
        public string pr_StoreUrl => NetConfig.IsOnFriendsHost ? "" : m_CloudUnavailable?.ForcedGetString("store_url_android") ?? "";

        public NetConfig.eEnvironment? pr_Redirect
        {
            get
            {
                var version = Device.ApplicationVersion.Replace('.', '_');
                if (m_CloudState?.ForcedGetDataObjectOrReturnEmpty("redirects") is not { } redirects || !redirects.IsKeyExist(version))
                    return null;
                var target = redirects.Get(version, "");
                NetConfig.eEnvironment? environment = target switch
                {
                    "dev" => NetConfig.eEnvironment.DEV,
                    "stage" => NetConfig.eEnvironment.STAGE,
                    "prod" => NetConfig.eEnvironment.PROD,
                    _ => null,
                };
                Assert.Check(environment is not null, $"CloudState. Not found case label: {target}");
                return environment;
            }
        }

        eCloudState GetBaseState()
        {
            if (m_CloudState is null || !m_CloudState.Get("is_cloud_available", false))
                return eCloudState.TECHNICAL_WORKS;
            if (!TestVersionCorrect(m_CloudState.ForcedGetString("min_version"), NetConfig.ROOM_VERSION.Replace("_", ""))
                || !TestVersionCorrect(m_CloudState.ForcedGetString("min_client_version"), Device.ApplicationVersion))
                return eCloudState.INCORRECT_VERSION;
            return GetSecondsToStart() switch
            {
                -1 => eCloudState.TECHNICAL_WORKS,
                < 1 => eCloudState.OK,
                _ => eCloudState.START_BY_TIME,
            };
        }

        static bool TestVersionCorrect(string minVersion, string myVersion)
        {
            IAppVersion? minimum = AppVersion.Parse(minVersion), mine = AppVersion.Parse(myVersion);
            if (minimum is not null && mine is not null)
                return mine.IsMoreOrEqualThan(minimum);
            Assert.Check(false, $"CloudStateReader.CloudState.TestOnCorrectVersion Incorrect parse version: {(minimum is null ? minVersion : myVersion)}");
            return false;
        }

        /// <summary>Returns the number of seconds until the backend opens; -1 if unknown.</summary>
        int GetSecondsToStart()
        {
            if (m_CloudState is null)
                return -1;
            var isKnown = m_CloudState.TryGet("disable_by_time_utc", out DateTime start);
            Assert.Check(isKnown, "CloudStateReader.CloudState.GetSecondsToStart Incorrect parse <disable_by_time_utc>");
            return isKnown ? (int)Math.Clamp((start - Clock.UtcNow).TotalSeconds, 0, int.MaxValue) : -1;
        }

        bool IsTester()
        {
            if (m_CloudUnavailable?.ForcedGetDataArrayOrReturnEmpty("testers") is not { } testers)
                return false;
            var udid = NetConfig.UDID;
            return Enumerable.Range(0, testers.GetCount()).Any(index => testers.Get(index, "") == udid);
        }
    }
}
