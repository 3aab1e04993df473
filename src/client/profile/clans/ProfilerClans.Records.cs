using NetWork;

namespace Prof;

public sealed partial class ProfilerClans
{
    /// <summary>Stores how many cards the player has already taken for his latest request to the clan.</summary>
    sealed class DonatedCards(IDataObject dataObject) : IProfileClansTakeDonatedCards
    {
        public int TryToTakeCards(uint blockId, int cardsCount)
        {
            var lastBlock = dataObject.Get("block_id", 0u);
            var taken = blockId == lastBlock ? dataObject.Get("cards_count", 0) : 0;
            if (blockId < lastBlock || (blockId == lastBlock && taken >= cardsCount))
                return 0;
            dataObject.Add("block_id", blockId);
            dataObject.Add("cards_count", cardsCount);
            return cardsCount - taken;
        }
    }

    /// <summary>Stores the id of the newest chat message or clan notice that the player has read.</summary>
    sealed class ReadMark(IDataObject dataObject) : IProfileClanChatAlerts, IProfileInboxAlerts
    {
        public int pr_LastReadedId => dataObject.Get("last_id", -1);

        public void MarkAsLastReadedId(int id)
        {
            if (id > pr_LastReadedId)
                dataObject.Add("last_id", id);
        }
    }
}
