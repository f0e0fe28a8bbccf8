/*
 * Shows one item with its owned count, description, sources and time until deletion, and offers
 * the action that fits it. The InitPopupNormal, InitPopupSelect and InitPopupSummon entries go
 * through InitPopup, which stores the item and its sources; the other instance methods read these,
 * so it must run first. Presses arrive in Message by the name of the button's node, while links in
 * the source text call Visit with their index. MoveTo is static and needs no open popup, so
 * ItemSources uses it as well.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>An item's details, with one action: go where there is more of it, select it for an enchantment, or summon its hero.</summary>
public sealed class PopupItemInfoNormal : PopupBase
{
    private const int OwnedInUnitsText = 50703;
    private const int OwnedText = 50704;
    private const int DeletedInDaysText = 55751;
    private const int DeletedInHoursText = 55752;
    private const int DeletedInMinutesText = 55753;
    private const int DeletedSoonText = 55754;
    private const int KeepsakeUseText = 815003;
    /// <summary>
    /// The world that FindRefusal exempts from the need to clear another world first.
    /// </summary>
    private const int FirstWorld = 1;

    private DesignItem.Data _designItem = null!;
    /// <summary>
    /// Its order must stay as ItemSources.Find gave it, because each link in the source text
    /// carries an index into this list.
    /// </summary>
    private List<ItemSources.Source> _sources = [];

    public enum FormType
    {
        Normal,
        Enchant,
    }

    private static Inventory Inventory => Global.Instance._inventory;

    private bool IsSummon => _designItem._useFunctionType == DesignItem.Data.UseFunctionType.Character_Summon;

    /// <summary>
    /// Null when the item's link matches no stage; both the choice of the move button and the press
    /// on it depend on this.
    /// </summary>
    private DesignStage.Data? LinkedStage => TableManager.Require<DesignStage>().GetData(_designItem._stageLink);

    public void InitPopupNormal(Item item) => InitPopup(FormType.Normal, item);

    public void InitPopupSelect(Item item)
    {
        InitPopup(FormType.Enchant, item);
        Node.SetActive("TopInfo/Label_EnChantWarnig", true);
    }

    /// <summary>
    /// Changes the ordinary look afterwards, so InitPopup must come first. An item that summons
    /// nobody, or whose hero is already owned, keeps the ordinary buttons.
    /// </summary>
    public void InitPopupSummon(Item item)
    {
        InitPopup(FormType.Normal, item);
        if (IsSummon && Node.SetActive("TopInfo/UseBtn", Inventory.FindCharacter(_designItem._useFunctionValue) is null))
        {
            // With 50 pieces needed, 49 show the NoUse look and 50 the Use look.
            var hasPieces = Inventory.GetCount(_designItem._id) >= _designItem._useFunctionCondition;
            Node.ShowOnly(hasPieces ? "TopInfo/UseBtn/Use" : "TopInfo/UseBtn/NoUse");
            Node.SetActive("BtnType", false);
        }
    }

    public void InitPopup(FormType formType, Item item)
    {
        _designItem = TableManager.Require<DesignItem>().Require(item._designId);
        var info = Node.Require("TopInfo");
        var holder = info.Require("ItemIconPosition");
        // The holder may still have the card of an earlier item, which would otherwise stay beside
        // the new one.
        holder.RemoveChildren();
        ItemCard.Add(holder, item, baseTouch: false, isCondtion: false).SetShopCard();
        info.SetText("ItemName", item.GetName());
        info.SetText("Count", OwnedLine());
        info.SetText("Description", Description());
        _sources = ItemSources.Find(item._designId);
        info.SetText("Source", ItemSources.Describe(_sources));
        // The link gives its index as text: a press on "2" visits the third source. Only sources
        // with a Visit action are written as links.
        info.Require<ClickLabel>("Source").SetDelegate(index => Visit(_sources[int.Parse(index, CultureInfo.InvariantCulture)]));
        info.SetActive("banAuction", _designItem._sellItemType <= 0);
        ShowDeletion();

        // Only asks whether the linked stage lies in a normal world. Whether the player may enter
        // is left to MoveTo, which can then tell the reason.
        var canMove = LinkedStage is { } stage && WorldOf(stage)._worldMapType == DesignWorld.Data.WorldMapType.Normal;
        var normalButtons = canMove ? "BtnType/MoveBtn" : "BtnType/NormalBtn";
        Node.ShowOnly(formType == FormType.Normal ? normalButtons : "BtnType/SelectBtn");
        // Set whatever the form, but it matters only while NormalBtn is the group shown: it
        // chooses between a button set with a place to visit and a plain close.
        Node.ShowOnly(_sources.Exists(IsPlace) ? "BtnType/NormalBtn/WithPlace" : "BtnType/NormalBtn/Close");
    }

    /// <summary>
    /// Returns false for a name it doesn't handle, which includes "StageMove" when the item has no
    /// linked stage.
    /// </summary>
    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Select":
                Close();
                PopupManager.Find<PopupCharacterEnchant>()?.OnSelectItem();
                return true;
            case "Use":
                Use();
                return true;
            case "Visit":
                // Takes the first source that can be visited, so the order in which ItemSources
                // yields them decides where this button leads.
                Visit(_sources.Find(IsPlace));
                return true;
            case "StageMove" when LinkedStage is { } stage:
                MoveTo(stage);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Into that stage of a normal world, or says why not.</summary>
    public static void MoveTo(DesignStage.Data stage)
    {
        if (FindRefusal(stage) is { } refusal)
        {
            InstanceMsg.AddMsg(refusal);
            return;
        }

        // The change of stage is handed over as a callback, so that leaving the current fight is
        // dealt with by GlobalMenu.
        GlobalMenu.LeaveFightFor(() =>
        {
            // For this item, so not on to the next stage.
            StageManager.Instance.ClearNormalAutoNextStage();
            StageManager.Instance.SetLastPlayStage(stage._id);
            Global.Instance.ChangeScene(stage._id, SceneNames.Main, SceneDirector.LoadingType.Fade, skipSkillSelect: false);
        });
    }

    private static bool IsPlace(ItemSources.Source source) => source.Visit is not null;

    private static DesignWorld.Data WorldOf(DesignStage.Data stage) => TableManager.Require<DesignWorld>().Require(stage._worldId);

    /// <summary>Null when the player may go there.</summary>
    private static string? FindRefusal(DesignStage.Data stage)
    {
        // The first obstacle found is the one reported: already there, stage closed, party too
        // weak, then an earlier world not cleared.
        var stages = StageManager.Instance;
        if (stage._id == stages._playStageId)
        {
            return Texts.Get(Texts.AlreadyHere);
        }

        if (!stages.IsOpenNormal(stage))
        {
            return Texts.Get(Texts.StageClosed);
        }

        if (PartyManager.Instance.GetCurrentPartyBattleStat() < stage._minBattlePoint)
        {
            return Texts.Get(Texts.TooWeak);
        }

        // A world with _openWorld 2 is refused until world 2 is cleared; zero or less there asks
        // for nothing.
        return WorldOf(stage) is { _id: not FirstWorld, _openWorld: > 0 and var before } && !stages.IsClearWorld(before)
            ? Texts.Format(Texts.OpensAfterWorld, Texts.Get(TableManager.Require<DesignWorld>().Require(before)._name))
            : null;
    }

    /// <summary>
    /// Uses the largest unit of which more than one is left: 36 hours read as 1 day, but exactly 24
    /// hours as 24 hours. One minute or less, or a time already past, gives the "soon" text.
    /// </summary>
    private static string DeletionText(TimeSpan left) => left switch
    {
        { TotalDays: > 1 } => Texts.Format(DeletedInDaysText, left.Days),
        { TotalHours: > 1 } => Texts.Format(DeletedInHoursText, Num.ToInt(left.TotalHours)),
        { TotalMinutes: > 1 } => Texts.Format(DeletedInMinutesText, Num.ToInt(left.TotalMinutes)),
        _ => Texts.Get(DeletedSoonText),
    };

    /// <summary>
    /// Needs a source whose Visit is set. The popup closes before the action runs, so that it isn't
    /// left open over the screen that follows.
    /// </summary>
    private void Visit(ItemSources.Source place)
    {
        Close();
        place.Visit!();
    }

    /// <summary>
    /// Gold and cash go through Texts.Count before they are put in the line; other items show the
    /// plain number.
    /// </summary>
    private string OwnedLine()
    {
        var owned = Inventory.GetCount(_designItem._id);
        return _designItem._id == ItemIds.Gold || _designItem.IsCash()
            ? Texts.Format(OwnedInUnitsText, Texts.Count(owned))
            : Texts.Format(OwnedText, owned);
    }

    /// <summary>A skill's book tells what the skill does, a keepsake what keepsakes are for.</summary>
    private string Description()
    {
        // A matching skill row replaces the item's own text, and GetOwnedOrFresh supplies a skill
        // to describe even if the player has none.
        if (TableManager.Require<DesignCharacterSkill>().GetData(_designItem._skillDescription) is { } row)
        {
            return SkillManager.Instance.GetOwnedOrFresh(row._skillId).GetSkillDescription();
        }

        var story = Texts.Get(_designItem._description);
        return IsSummon ? Texts.Format(KeepsakeUseText, story, _designItem._useFunctionCondition) : story;
    }

    private void ShowDeletion()
    {
        // Without a saved reset the earliest possible date stands in, so the schedule still gets a
        // value to count from.
        var lastReset = Global.Instance._gameData.GetClientSaveData(ClientSave.eType.ContentReset)?._updateTime ?? DateTime.MinValue;
        var left = TableManager.Require<DesignDeleteItemSchedule>().GetRemainTime(_designItem._id, Util.GetCurrentTime(), lastReset);
        // TimeSpan.MaxValue means that no deletion is due, and the label is hidden.
        if (Node.SetActive("TopInfo/Label_Delete", left != TimeSpan.MaxValue))
        {
            Node.SetText("TopInfo/Label_Delete", DeletionText(left));
        }
    }

    /// <summary>
    /// Sends the request only for an item that summons a hero, but closes the popup in either case.
    /// </summary>
    private void Use()
    {
        if (IsSummon)
        {
            WebConnector.Add<WWWUseItem>().Send(req => req._itemId = _designItem._id);
        }

        Close();
    }
}
