using NetWork;

namespace Quillmark.Backend;

/// <summary>Gives a device its user; lives as long as the device's connection.</summary>
sealed class RegisterRoom(Host host, string udid) : HostedRoom(host, udid, RoomTypes.Register)
{
    protected override TimeSpan Patience => TimeSpan.Zero;

    protected override void OnMessage(RoomPlayer player, NetMessage message)
    {
        if (!message.To<eUserIdRegistrationKey>().TryGet(eUserIdRegistrationKey.UDID, out string udid) || udid != player.Account.Udid)
        {
            Drop(player, "a registration for another device");
            return;
        }
        Host.Accounts.Register(udid, (identity, error) =>
        {
            if (error is not null)
            {
                Host.Log.Warn($"registration failed: {error.Message}", room: Id);
                return;
            }
            var answer = NetMessage.CreateMessage<eUserIdRegistrationKey>();
            answer.Set(eUserIdRegistrationKey.USER_ID, identity.UserId);
            answer.Set(eUserIdRegistrationKey.PUBLIC_ID, identity.PublicId);
            answer.Set(eUserIdRegistrationKey.AUTH_CODE, identity.AuthCode);
            player.SendMessage(answer);
        });
    }

    protected override void OnGone(RoomPlayer player) => End();
}
