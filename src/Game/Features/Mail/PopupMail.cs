namespace Brimoth;

/// <summary>The mailbox: pages of mails, claimed one by one or all at once.</summary>
public sealed class PopupMail : PopupBase
{
    private const int ViewCount = 6;
    private const int NothingToClaimText = 46099;
    private const int ExpiredText = 815090;
    private const int OneByOneText = 46190;

    /// <summary>The place of "AllGet" while there are pages to turn. Else it stands in the middle.</summary>
    private const int BesidePager = 160;

    private Storage.eType _curType;
    private int _curPage = 1;

    private StorageInven Mailbox => StorageManager.Instance.GetStorage(_curType);

    private string GridPath => $"GridRoot/{_curType}";

    public void InitPopup()
    {
        Global.Instance.SaveBeforeBattleStat();
        SetStorage(Storage.eType.NormalStorage);
    }

    /// <summary>Shows the first page of a mailbox, which then counts as read.</summary>
    public void SetStorage(Storage.eType type)
    {
        (_curType, _curPage) = (type, 1);
        StorageManager.Instance.SetReadIndex(type);
        UpdateUI();
    }

    public void UpdateUI()
    {
        var hasMail = Mailbox.GetCount() > 0;
        _curPage = Math.Clamp(_curPage, 1, GetLastPage());
        Node.SetActive("NoMail", !hasMail);
        Node.SetActive("GridRoot/BG", hasMail);
        Node.Require<Pager>("Page").Show(_curPage, GetLastPage(), ShowPage);
        Node.SetOn("AllGet/AllGet", hasMail);
        var button = Node.Require("AllGet");
        button.Position = button.Position with { X = GetLastPage() > 1 ? BesidePager : 0 };
        UpdateList();
        MainScene.InvokeUpdateNew();
    }

    public void UpdateList() => Node.FillGrid(
        GridPath,
        ResManager.RequireObject("Prefab/Object/", "Prefab_MailSet"),
        Mailbox.GetList().Skip((_curPage - 1) * ViewCount).Take(ViewCount),
        (row, mail) => row.Add<MailSet>().init(mail, UpdateUI));

    public int GetLastPage() => Math.Max(1, (Mailbox.GetCount() + ViewCount - 1) / ViewCount);

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "AllGet":
                SendAllRecv();
                return true;
            default:
                return false;
        }
    }

    public void SendAllRecv()
    {
        if (Mailbox.GetCount() == 0 || WebConnector.IsReq<WWWRecvStorage>())
        {
            return;
        }

        DropExpired();
        var level = Global.Instance.GetUserLevel();
        var mails = Mailbox.GetList().Where(mail => MailRules.IsClaimedInBulk(mail, level)).ToList();
        if (mails.Count == 0)
        {
            InstanceMsg.AddMsg(Mailbox.GetList().Any(mail => MailRules.HasLevel(mail, level)) ? OneByOneText : NothingToClaimText);
            return;
        }

        var www = WWWRecvStorage.For(mails);
        LockRecvButtonList(www);
        www.Req();
    }

    /// <summary>The server refuses a whole claim for one mail that has expired since the list was read.</summary>
    public void DropExpired()
    {
        List<Storage> expired = [.. Mailbox.GetList().Where(static mail => MailRules.IsExpired(mail, Util.GetCurrentTime()))];
        if (expired.Count > 0)
        {
            Mailbox.Remove(expired);
            InstanceMsg.AddMsg(ExpiredText);
            UpdateUI();
        }
    }

    /// <summary>No claim button can be pressed until the call ends.</summary>
    public void LockRecvButtonList(WWWRecvStorage www)
    {
        foreach (var row in Node.Require(GridPath).Children)
        {
            www.BtnLock(row.Require<UIButton>("GetBtn"));
        }

        www.BtnLock(Node.Require<UIButton>("AllGet/AllGet"));
    }

    /// <summary>After every claim, single or all: shows what came and asks for the list anew.</summary>
    public void WWWRecvStorageAllResult(RecvStorageReq req, RecvStorageAck ack)
    {
        ShowPage(1);

        // One random box has an opening of its own, which shows its one reward.
        var isBoxOpening = req._listData is [var mail] && MailRules.UseOf(mail) == DesignItem.Data.UseFunctionType.RandomBox;
        if (ack._rewardList.Count > (isBoxOpening ? 1 : 0))
        {
            PopupManager.Open<PopupMailGetAll>().InitPopup(ItemReward.Summed(ack._rewardList));
        }

        WebConnector.Add<WWWGetStorage>().Req(_curType);
    }

    public void WWWGetStorageResult(GetStorageReq req) => SetStorage(req._type);

    public override void PopupCloseCall() => Global.Instance.ApplyBattleStat(isPopup: true);

    private void ShowPage(int page)
    {
        _curPage = page;
        UpdateUI();
    }
}
