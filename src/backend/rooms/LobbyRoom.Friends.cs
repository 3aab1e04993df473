using NetWork;
using ProfEvents;

namespace Quillmark.Backend;

// Friends whom an invite link has brought together.
partial class LobbyRoom
{
    static void GetInvitation(LobbyRoom room, RoomPlayer owner, NetMessage request, Action<NetMessage> answer)
    {
        Msg<LobbyGetMyDeepLinkTokenWorker.eKey> token = new();
        token.Set(LobbyGetMyDeepLinkTokenWorker.eKey.IS_SUCCESS, true);
        token.Set(LobbyGetMyDeepLinkTokenWorker.eKey.TOKEN, room.Host.Secrets.SignInvitation(room.Id));
        answer(token);
    }

    static void AcceptInvitation(LobbyRoom room, RoomPlayer owner, NetMessage request, Action<NetMessage> answer)
    {
        var link = request.To<LobbyHandShakeByDeepLinkWorker.eKey>();
        var friend = link.GetString(LobbyHandShakeByDeepLinkWorker.eKey.USER_ID);
        if (friend == room.Id)
            Answer(LobbyHandShakeByDeepLinkWorker.eState.IS_ERROR);
        else if (Secrets.AreEqual(link.GetString(LobbyHandShakeByDeepLinkWorker.eKey.TOKEN), room.Host.Secrets.SignInvitation(friend)))
            room.Host.Mailboxes.Write(friend, new AcceptDeepLinkInviteEvent(room.Id, room.Time), () => Answer(LobbyHandShakeByDeepLinkWorker.eState.IS_SUCCESS));
        else
            Answer(LobbyHandShakeByDeepLinkWorker.eState.IS_ERROR_INCORRECT_TOKEN);

        void Answer(LobbyHandShakeByDeepLinkWorker.eState state)
        {
            Msg<LobbyHandShakeByDeepLinkWorker.eKey> result = new();
            result.Set(LobbyHandShakeByDeepLinkWorker.eKey.STATE, state);
            answer(result);
        }
    }

    static void RemoveFriend(LobbyRoom room, RoomPlayer owner, NetMessage request, Action<NetMessage> answer)
    {
        var friend = request.To<LobbyRemoveDeepLinkFriendWorker.eKey>().GetString(LobbyRemoveDeepLinkFriendWorker.eKey.USER_ID);
        room.Host.Accounts.Find(friend, isKnown =>
        {
            if (isKnown && friend != room.Id)
                room.Host.Mailboxes.Write(friend, new RemoveDeepLinkFriendEvent(room.Id, room.Time), Answer);
            else
                Answer();
        });

        void Answer()
        {
            Msg<LobbyRemoveDeepLinkFriendWorker.eKey> result = new();
            result.Set(LobbyRemoveDeepLinkFriendWorker.eKey.IS_SUCCESS, true);
            answer(result);
        }
    }
}
