using NetWork;

namespace Quillmark.Backend;

/// <summary>Gives a device its user; lives as long as the device's connection.</summary>
sealed class RegisterRoom(Host host, string udid) : HostedRoom(host, udid, RoomTypes.Register)
{
    /// <summary>Who has to wait for his turn tries again after that.</summary>
    static readonly TimeSpan s_Pause = TimeSpan.FromSeconds(5), s_LongPause = TimeSpan.FromMinutes(1);

    bool m_IsAsked;

    protected override TimeSpan Patience => TimeSpan.Zero;

    protected override void OnMessage(RoomPlayer player, NetMessage message)
    {
        if (!message.To<eUserIdRegistrationKey>().TryGet(eUserIdRegistrationKey.UDID, out string udid) || udid != player.Account.Udid)
        {
            Drop(player, "a registration for another device");
            return;
        }
        // The answer is on its way.
        if (m_IsAsked)
            return;
        m_IsAsked = true;
        Host.Store.Load(Accounts.DeviceTable, udid, (device, _) => Register(player, device is not null));
    }

    void Register(RoomPlayer player, bool isKnown)
    {
        if (IsEnded)
            return;
        if (!isKnown && player.House?.Newcomers.Take(Host.Loop.Now, 1) != 1)
        {
            Host.Loop.Schedule(s_Pause, () => Register(player, isKnown));
            return;
        }
        Host.Accounts.Register(player.Account.Udid, player.Account.House, (identity, error) =>
        {
            if (error is not null)
            {
                // He would wait for ever.
                Host.Log.Warn($"registration failed: {error.Message}", room: Id);
                Host.Loop.Schedule(Retry.IsUseful(error) ? s_Pause : s_LongPause, () => Register(player, true));
                return;
            }
            m_IsAsked = false;
            var answer = NetMessage.CreateMessage<eUserIdRegistrationKey>();
            answer.Set(eUserIdRegistrationKey.USER_ID, identity.UserId);
            answer.Set(eUserIdRegistrationKey.PUBLIC_ID, identity.PublicId);
            answer.Set(eUserIdRegistrationKey.AUTH_CODE, identity.AuthCode);
            player.SendMessage(answer);
        });
    }

    protected override void OnGone(RoomPlayer player) => End();
}
