using System.Globalization;
using ProfConfig;
using Quillmark.Engine;

/// <summary>One of the things from a chest, beside all the others.</summary>
public static class OpenChestScene_smallObj
{
    const float SIZE = 220;

    public static void New(SceneObject parent, IChestsRewardSlot reward, float waitingTime)
    {
        var cell = UiRect.New("Reward", SIZE, SIZE, parent);
        var isCard = reward.pr_RewardType is eChestsRewardType.CARD;
        if (isCard)
            UiParts.Drawing("Frame", RarityFrame.GetImageName(ProfileConfigManager.Inst!.pr_Conf!.pr_Card.GetCard(reward.pr_Card)!.pr_Rarity), cell, SIZE, SIZE);
        UiParts.Drawing("Picture", OpenChestScene.GetImageName(reward), cell, SIZE * 0.84f, SIZE * 0.84f);
        UiParts.Text("Count", cell, 66, SIZE + 60).At(0, -SIZE * 0.54f).Text = "+" + reward.pr_Count.ToString(CultureInfo.InvariantCulture);
        cell.Add<PopIn>(p => p.m_Delay = waitingTime);
    }
}
