using Clans;
using Game;
using ProfEvents;

namespace Quillmark.Backend;

partial class ClanRoom
{
    const int MAX_TEXT = 500, MAX_DESCRIPTION = 300, MAX_NAME = 32, MAX_SKULLS = 8;

    static readonly TimeSpan s_KickTime = TimeSpan.FromHours(24);

    static string Cut(string text, int length) => text.Length <= length ? text : text[..length];

    partial class Request
    {
        public void Handle(IProtocol request)
        {
            if (request is ReqJoin join)
                Join(join);
            else if (request is ReqJoinCancel)
                CancelJoin();
            else if (Me is not null && request is not ReqSync && !clan.Hear(UserId, player.Key, number))
                Repeat(request);
            else if (request is ReqBattleShare share)
                Share(share);
            else if (Me is { } me)
                HandleMember(request, me);
            else
                Sync();
        }

        void Repeat(IProtocol request)
        {
            if (request is ReqBattleShare)
                Answer(new AnsBattleShare(true));
            else
                Sync();
        }

        void HandleMember(IProtocol request, IClanUserExt me)
        {
            switch (request)
            {
                case ReqSync { pr_IsFullSync: true }:
                    member.Version = 0;
                    break;
                case ReqSend { pr_Block: BlockMessage { pr_Message.Length: > 0 } said }:
                    clan.Push(new BlockMessage(UserId, Cut(said.pr_Message, MAX_TEXT)));
                    break;
                case ReqSend { pr_Block: BlockChiefMessage said } when ClanMemberRoleEnumConvert.IsCanSendMessageToAllUsersClan(me.pr_MemberRole):
                    clan.Push(new BlockChiefMessage(UserId, Cut(said.pr_Caption, MAX_NAME), Cut(said.pr_Message, MAX_TEXT)));
                    break;
                case ReqLeft:
                    Leave(me);
                    return;
                case ReqPromoute promotion:
                    Promote(me, promotion);
                    break;
                case ReqKick kick when clan.Users.GetUser(kick.pr_UserId) is { } other && ClanMemberRoleEnumConvert.IsCanKick(me.pr_MemberRole, other.pr_MemberRole):
                    clan.Push(new BlockKick(UserId, other.pr_UserId, other));
                    clan.Remove(other.pr_UserId);
                    clan.Ban(other.pr_UserId, s_KickTime);
                    Sync(left: other.pr_UserId);
                    return;
                case ReqCard card:
                    AskForCards(me, card);
                    break;
                case ReqGift gift:
                    Give(gift);
                    break;
                case ReqJoinResult result when ClanMemberRoleEnumConvert.IsCanAnswerOnJoinRequest(me.pr_MemberRole):
                    LetIn(me, result);
                    return;
                case ReqInvite invitation when ClanMemberRoleEnumConvert.IsCanSendInviteToUserWithoutClan(me.pr_MemberRole) && clan.Users.IsPossibleJoin(invitation.pr_UserId):
                    room.Host.Accounts.Find(invitation.pr_UserId, isThere =>
                    {
                        if (isThere)
                            room.Host.Clans.Invite(clan, me, invitation.pr_UserId);
                        Sync();
                    });
                    return;
                case ReqRating rating:
                    me.SetUserRating(Math.Max(rating.pr_Rating, 0));
                    clan.Put(me);
                    clan.AddSkulls(UserId, Math.Clamp(rating.pr_Sculls, 0, MAX_SKULLS));
                    break;
                case ReqModifyHeader header when ClanMemberRoleEnumConvert.IsCanModifyClanSettings(me.pr_MemberRole) && header.pr_ClanType is >= 0 and < eClanType._END:
                    clan.UpdateSettings(Cut(header.pr_ClanDescription, MAX_DESCRIPTION), header.pr_ClanType, new() { pr_Index = header.pr_ClanIcon.pr_Index },
                        Math.Max(header.pr_MinRatingForEnter, 0), Cut(header.pr_Country, MAX_NAME));
                    break;
                case ReqModifyUser { pr_ClanUser: var said } when said.pr_UserName.Length > 0 && said.pr_Avatar is eAvatar.KING or eAvatar.QUEEN:
                    (me.pr_UserName, me.pr_Avatar) = (Cut(said.pr_UserName, MAX_NAME), said.pr_Avatar);
                    clan.Put(me);
                    break;
                default:
                    if (HandleBattle(request))
                        return;
                    break;
            }
            Sync();
        }

        void Join(ReqJoin request)
        {
            if (Me is not null)
            {
                Answer(new AnsJoin(AnsJoin.eResult.JOIN, clan.Header));
                return;
            }
            var user = clan.NewMember(UserId, request.pr_ClanUser, eClanMemberRole.MEMBER);
            user.pr_UserName = Cut(user.pr_UserName, MAX_NAME);
            if (clan.IsBanned(UserId))
                Answer(new AnsJoin(AnsJoin.eResult.JOIN_ERROR_BANNED));
            else if (!clan.Users.IsPossibleJoin(UserId))
                Answer(new AnsJoin(AnsJoin.eResult.JOIN_ERROR_USER_COUNT));
            else if (request.pr_InviteContract.Length > 0)
                room.Host.Clans.UseContract(request.pr_InviteContract, clan.Id, UserId, isGood =>
                {
                    if (isGood)
                        Enter(user);
                    else
                        Answer(new AnsJoin(AnsJoin.eResult.JOIN_ERROR_INCORRECT_CONTRACT));
                });
            else if (clan.Header.pr_ClanType == eClanType.CLOSE || user.pr_UserRating < clan.Header.pr_RatingForEnter)
                Answer(new AnsJoin(AnsJoin.eResult.JOIN_ERROR_CLAN_TYPE));
            else if (clan.Header.pr_ClanType == eClanType.OPEN)
                Enter(user);
            else
            {
                clan.KeepJoinRequest(user);
                clan.Push(new BlockJoinRequest(UserId, user.pr_UserName, Cut(request.pr_Text, MAX_TEXT)));
                room.Host.Clans.Save(clan, null, null, _ => Answer(new AnsJoin(AnsJoin.eResult.JOIN_REQUEST)));
            }
        }

        void Enter(IClanUserExt user)
        {
            // The last place may have gone while the contract was read.
            if (!clan.Users.IsPossibleJoin(UserId))
            {
                Answer(new AnsJoin(AnsJoin.eResult.JOIN_ERROR_USER_COUNT));
                return;
            }
            Add(user, new BlockJoin(UserId), isIn =>
            {
                // His game may end before it has the answer; then it finds his clan in the mailbox.
                if (isIn)
                    room.Host.Mailboxes.Write(UserId, new JoinToClanResultEvent(clan.Header, user, true, clan.Now), static () => { });
                Answer(isIn ? new AnsJoin(AnsJoin.eResult.JOIN, clan.Header) : new AnsJoin(AnsJoin.eResult.JOIN_ERROR_INTERNAL));
            });
        }

        /// <summary>Takes him out again when he turns out to be in another clan.</summary>
        void Add(IClanUserExt user, Block told, Action<bool> done)
        {
            var isAsked = clan.DropJoinRequest(user.pr_UserId);
            clan.Put(user);
            // Else his request would stay in the chat, with nobody to answer.
            if (isAsked && told is BlockJoin)
                clan.Push(new BlockJoinRequestCancel(user.pr_UserId));
            var block = clan.Push(told);
            room.Host.Clans.Save(clan, user.pr_UserId, null, isSaved =>
            {
                if (!isSaved)
                {
                    clan.Remove(user.pr_UserId);
                    clan.Blocks.RemoveBlocks([block.pr_Id]);
                    if (isAsked)
                        clan.Push(new BlockJoinRequestCancel(user.pr_UserId));
                }
                done(isSaved);
            });
        }

        void CancelJoin()
        {
            if (!clan.DropJoinRequest(UserId))
            {
                Answer(new AnsJoinCancel());
                return;
            }
            clan.Push(new BlockJoinRequestCancel(UserId));
            room.Host.Clans.Save(clan, null, null, _ => Answer(new AnsJoinCancel()));
        }

        void LetIn(IClanUserExt me, ReqJoinResult result)
        {
            if (clan.FindJoinRequest(result.pr_UserId) is not { } user)
            {
                Sync();
                return;
            }
            BlockJoinRequestResult told = new(UserId, user.pr_UserId, result.pr_IsAccepted, user.pr_UserName);
            if (result.pr_IsAccepted && clan.Users.IsPossibleJoin(user.pr_UserId))
            {
                Add(user, told, isIn =>
                {
                    if (isIn)
                        Tell();
                    Sync();
                });
                return;
            }
            if (!result.pr_IsAccepted)
            {
                clan.DropJoinRequest(user.pr_UserId);
                clan.Push(told);
                Tell();
            }
            Sync();

            void Tell() => room.Host.Mailboxes.Write(user.pr_UserId, new JoinToClanResultEvent(clan.Header, me, result.pr_IsAccepted, clan.Now), static () => { });
        }

        void Leave(IClanUserExt me)
        {
            clan.Push(new BlockLeft(UserId, me));
            clan.Remove(UserId);
            if (me.pr_MemberRole == eClanMemberRole.CHIEF && clan.Users.TryFindNextChief() is { } next)
                SetRole(next, eClanMemberRole.CHIEF);
            Sync(left: UserId, then: () =>
            {
                // Nobody is left; the answer goes out before the room does.
                if (clan.Users.pr_UsersCount == 0)
                    room.Host.Loop.Schedule(TimeSpan.FromSeconds(1), room.End);
            });
        }

        void SetRole(IClanUserExt user, eClanMemberRole role)
        {
            clan.Push(new BlockPromotion(UserId, user.pr_UserId, user.pr_MemberRole, role));
            user.pr_MemberRole = role;
            clan.Put(user);
        }

        void Promote(IClanUserExt me, ReqPromoute request)
        {
            if (clan.Users.GetUser(request.pr_UserId) is not { } other || other == me)
                return;
            var (mine, his) = (me.pr_MemberRole, other.pr_MemberRole);
            if (request.pr_ToRore == his + 1 && ClanMemberRoleEnumConvert.IsCanPromote(mine, his) && request.pr_ToRore <= mine)
            {
                SetRole(other, request.pr_ToRore);
                // There is one chief.
                if (request.pr_ToRore == eClanMemberRole.CHIEF)
                    SetRole(me, eClanMemberRole.CO_DIRECTOR);
            }
            else if (request.pr_ToRore == his - 1 && ClanMemberRoleEnumConvert.IsCanDemote(mine, his))
            {
                SetRole(other, request.pr_ToRore);
            }
        }

        void AskForCards(IClanUserExt me, ReqCard request)
        {
            var rules = room.Host.Config.pr_Clans.pr_ClanRequestCards;
            var last = clan.Blocks.FindLatestBlockByAuthorId(eMessageType.REQUEST_CARDS, UserId);
            if (last is not null && clan.Now < last.pr_CreateTime.AddSeconds(rules.pr_DelayBetweenRequests_sec) || room.Host.Config.pr_Card.GetCard(request.pr_Card) is not { } card)
                return;
            // By the arena that his rating allows.
            rules.GetRequestCardsOnArena(room.ArenaOf(me), out var common, out var rare, out var epic);
            var most = card.pr_Rarity switch { eCardRarity.COMMON => common, eCardRarity.RARE => rare, eCardRarity.EPIC => epic, _ => 0 };
            var count = Math.Min(request.pr_CardCount, most);
            if (count > 0)
                clan.Push(new BlockRequestCards(UserId, request.pr_Card, 0, count));
        }

        /// <summary>A gift is a block of its own; what is given for one request is their sum.</summary>
        void Give(ReqGift gift)
        {
            if (gift.pr_ToUserId == UserId || gift.pr_CardCount < 1 || clan.Users.GetUser(gift.pr_ToUserId) is not { } asking
                || clan.Blocks.FindLatestBlockByAuthorId(eMessageType.REQUEST_CARDS, gift.pr_ToUserId) is not BlockRequestCards request || request.pr_Card != gift.pr_Card)
                return;
            var given = clan.Blocks.GetLatestBlocks(request.pr_Id).OfType<BlockGiftCards>().Where(block => block.pr_ReceiverUserId == gift.pr_ToUserId).ToArray();
            var rules = room.Host.Config.pr_Clans.pr_ClanRequestCards;
            rules.GetDonateCardsOnArena(room.ArenaOf(Me!), out var common, out var rare, out var epic);
            var mostOfOne = room.Host.Config.pr_Card.GetCard(gift.pr_Card)?.pr_Rarity switch { eCardRarity.COMMON => common, eCardRarity.RARE => rare, eCardRarity.EPIC => epic, _ => 0 };
            var count = Math.Min(gift.pr_CardCount, request.pr_MaxCardCard - request.pr_CardCard - given.Sum(static block => block.pr_MaxCardCard));
            count = Math.Min(count, mostOfOne - given.Where(block => block.pr_AuthorUserId == UserId).Sum(static block => block.pr_MaxCardCard));
            count = Math.Min(count, rules.pr_MaxCardsDonatePerDay - clan.CountGifts(UserId));
            if (count < gift.pr_CardCount)
                return;
            clan.Push(new BlockGiftCards(UserId, asking.pr_UserId, gift.pr_Card, count));
            clan.AddGifts(UserId, count);
            Me!.IncDonat(count);
            clan.Put(Me!);
        }
    }

    int ArenaOf(IClanUser user) => Host.Config.pr_Arena.GetArenaFromRating(user.pr_UserRating).pr_ArenaId;
}
