using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>What a product does to the player's state, whether he has bought it or found it in a mail.</summary>
public abstract partial class WWWData
{
    private const int AdRewardText = 46104;
    private const int FreeText = 46191;

    protected static void StorePurchase(
        List<ShopRecord> records, List<ShopMonthly> packages, List<EventShopDaily>? weeks, SpecialMissionGroupData specialMission)
    {
        ShopManager.Instance.SetShopRecordList(records);
        ShopManager.Instance.SetShopMonthlyList(packages, isClear: false);
        Global.Instance._shopDailyReward.SetData(weeks);
        if (packages.Count > 0)
        {
            // The menus ask once a day, and the way to the shop has used that up.
            WebConnector.Add<WWWGetShopMonthly>().Req();
        }

        if (specialMission._specialMissionId > 0)
        {
            Global.Instance._specialMissionManager.AddSpecialMissionGroup(specialMission);
            PopupEvent.Refresh();
        }
    }

    /// <param name="mails">The goods, to be claimed at once; none when they stay in the mailbox.</param>
    protected static void Deliver(DesignShop.Data product, int count, List<Storage> mails)
    {
        if (product._functionType != DesignShop.Data.FunctionType.Montyly)
        {
            GrantRights(product);
        }

        if (mails.Count == 0)
        {
            WebConnector.Add<WWWGetLastStorage>().Req();
        }
        else
        {
            WWWRecvStorage.ReceiveDelivery(mails);
        }

        ShowDelivery(product, mails);
        SoundManager.Instance.PlaySE(Sound.SE___SE_ItemSell);
        AnalyticsIntegration.Instance.BuyShop(product._id, count);
        AddMission(TYPE.Buy_Item, count);
        MissionProgressManager.Instance.AddFixMissionProgress(TYPE.Buy_ShopItem, 1, product._id);
    }

    /// <summary>The server has stored these saves already.</summary>
    private static void GrantRights(DesignShop.Data product)
    {
        var saves = Global.Instance._gameData;
        if (product._noAutoAds)
        {
            saves.SetClientSave(new ClientSave { _type = (int)ClientSave.eType.NoAutoAds, _value = "1" });
        }

        if (product._noAds)
        {
            saves.SetClientSave(new ClientSave { _type = (int)ClientSave.eType.NoAds, _value = "1" });
            MissionProgressManager.Instance.AddFixMissionProgress(TYPE.AdsBuff, 1);
            MissionProgressManager.Instance.AddFixMissionProgress(TYPE.AdsShow, 1);
        }

        if (product is { _functionType: DesignShop.Data.FunctionType.StageRandomRewardDouble, _functionValue: [var rewardType, ..] })
        {
            saves.SetClientSaveStageRandomRewardDouble(rewardType);
        }
    }

    /// <summary>A hero gets no message box: the summon screen opens when he arrives.</summary>
    private static void ShowDelivery(DesignShop.Data product, List<Storage> mails)
    {
        if (product._functionType == DesignShop.Data.FunctionType.RandomBox && mails is [var first, ..])
        {
            PopupManager.Open<PopupMailGet>().InitPopupShop(new(first._itemId, first._count));
        }
        else if (mails is not [var only] || TableManager.Get<DesignItem>()?.GetData(only._itemId) is not { } item
            || !HeroGrowth.IsWholeHero(item, only._count))
        {
            MsgBox.Notice(product.GetBuyType() switch
            {
                DesignShop.Data.BuyType.Ads => AdRewardText,
                DesignShop.Data.BuyType.Free => FreeText,
                _ => Texts.PurchaseThanks,
            });
        }
    }
}
