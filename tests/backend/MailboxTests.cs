using NetWork;
using ProfEvents;
using Quillmark.Backend;
using Quillmark.Documents;

namespace Quillmark.Tests.Backend;

public sealed class MailboxTests : IDisposable
{
    readonly World m_World = new();
    readonly IBackendClient m_Owner;

    public MailboxTests() => m_Owner = m_World.Login();

    public void Dispose() => m_World.Dispose();

    DocumentObject Load() => m_World.Get<DocumentObject>(done => m_Owner.LoadOrCreate(Tables.Events, m_Owner.UserId, done));

    bool Write(DeepLinkEvent news)
    {
        var isDone = false;
        m_World.Host.Mailboxes.Write(m_Owner.UserId, news, () => isDone = true);
        m_World.Host.Store.Submit();
        m_World.Run();
        return isDone;
    }

    [Fact]
    public void AMailboxThatItsOwnerHasFilledTakesNewsAllTheSame()
    {
        var mailbox = Load();
        mailbox["junk"] = new byte[DocumentBinary.MaxSize - 1000];
        Expect.Null(m_World.Ask(done => m_Owner.Save(mailbox, done)));
        Expect.True(Write(new AcceptDeepLinkInviteEvent("ufriend", default)));
        Expect.Equal(["ev_map", "ev_last_id", "ev_1"], Load().Keys);
    }

    [Fact]
    public void TheOldestNewsOfStrangersGoFirst()
    {
        m_World.Host.Reward(m_Owner.UserId, "template", new InboxMessages.InboxMessageReward(null, 10, Game.eChest.IRON));
        m_World.Run();
        for (var i = 0; i < 300; i++)
            Expect.True(Write(new AcceptDeepLinkInviteEvent("u" + i, default)));
        // Nor does one who changes his mind again and again push the others out.
        for (var i = 0; i < 300; i++)
            Expect.True(Write(i % 2 == 0 ? new RemoveDeepLinkFriendEvent("u299", default) : new AcceptDeepLinkInviteEvent("u299", default)));
        var mailbox = Load();
        var news = mailbox["ev_map"].Array!.Select(id => mailbox[$"ev_{(id.TryGet(out int number) ? number : 0)}"].Object!).ToArray();
        Expect.InRange(news.Length, 190, 200);
        Expect.Equal((InboxRewardEvent.NAME, "u299"), (news[0].Get("ev_name", ""), news[^1].Get("user_id", "")));
        Expect.Contains("u290", news.Select(static one => one.Get("user_id", "")));
    }
}
