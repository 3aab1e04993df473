using NetWork;
using ProfEvents;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>Leaves news for players, who find them when they next look.</summary>
sealed class Mailboxes(Host host)
{
    /// <summary>Until it has worked. The player may be changing his mailbox at the same moment: his copy must not wipe the news out.</summary>
    public void Write(string userId, IEventSystem news, Action done, Func<DocumentObject, bool>? isKnown = null) => host.Store.Change(Tables.Events, userId, mailbox =>
    {
        if (isKnown?.Invoke(mailbox) == true)
            return null;
        Add(mailbox, news);
        return mailbox;
    }, error =>
    {
        if (error is null)
            done();
        else
            host.Loop.Schedule(TimeSpan.FromSeconds(0.3), () => Write(userId, news, done, isKnown));
    }, isOutdating: true);

    /// <summary>Inside another change of the store: both are kept, or neither.</summary>
    public void Write(StoreFile file, string userId, IEventSystem news)
    {
        var mailbox = file.Load(Tables.Events, userId)?.Read() ?? [];
        Add(mailbox, news);
        file.Put(Tables.Events, userId, DocumentBinary.Write(mailbox), isOutdating: true);
    }

    void Add(DocumentObject mailbox, IEventSystem news)
    {
        ProfileEvents events = new(new Mailbox(new PIODataObject(mailbox)), new QM_Events(), null, new ProfileEventManager_server.SeasonsFake(), () => host.Loop.UtcNow);
        // A clan's last invitation is the one that counts.
        events.WriteEvent(news, null, news is not InviteToClanEvent invitation ? null
            : known => known is InviteToClanEvent old && old.pr_ClanHeader.pr_ClanId == invitation.pr_ClanHeader.pr_ClanId);
    }

    /// <summary>News about a friendship, which are left once however often they are told.</summary>
    public void Write(string userId, DeepLinkEvent news, Action done) => Write(userId, news, done, mailbox =>
    {
        // Only the last word of this friend counts.
        DocumentObject? last = null;
        foreach (var id in mailbox["ev_map"].Array ?? [])
            if (id.TryGet(out int number) && mailbox[$"ev_{number}"].Object is { } known && known.Get("user_id", "") == news.pr_UserId
                && known.Get("ev_name", "") is AcceptDeepLinkInviteEvent.NAME or RemoveDeepLinkFriendEvent.NAME)
                last = known;
        return last?.Get("ev_name", "") == news.pr_EvName;
    });

    /// <summary>A mailbox inside one change of the store.</summary>
    sealed class Mailbox(IDataObject stored) : IEventsDataLoader
    {
        public void LoadEventsDataObject(dOnEventsDataLoaderLoadComplate clbk) => clbk(false, stored);
        public void SaveDataObject(IDataObject dataObject, dOnEventsDataLoaderSaveComplate clbk) => clbk(true);
        public void ErrorNotFoundObject() { }
        public void Repeat(Action call) { }
    }
}
