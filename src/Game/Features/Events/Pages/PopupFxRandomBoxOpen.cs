namespace Brimoth;

/// <summary>An event's box shakes, and gives up what was in it.</summary>
public sealed class PopupFxRandomBoxOpen : PopupCelebration
{
    public void InitPopup(EventRandomBox.Data box, ItemReward reward)
    {
        if (box._boxFolder.Length > 0)
        {
            var picture = Node.Require<UISprite>("AniRoot/Treasure");
            ResManager.SetAtlas(picture, box._boxFolder, box._boxAtlas);
            picture.Image = box._boxImage;
        }

        RewardCards.AddOne(Subject, reward);
        Celebrate(reward.GetName());
    }
}
