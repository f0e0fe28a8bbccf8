/*
 * Draws the board from three sources: the design tables, the signs held by ZodiacSignManager, and
 * the current choice in _select and _category. InitPopup builds the slots and category icons once;
 * after that a tap changes the choice and UpdateView redraws all slots, icons and details from it.
 * Buy only sends a request, and BuyAck later redraws the board and queues the bought signs to
 * light up one after another. Changing the category drops the choice and any effects that are
 * still waiting.
 */
namespace Brimoth;

/// <summary>The zodiac board, one constellation at a time. Buying a sign also buys the signs that it requires.</summary>
public sealed class PopupGuildZodiac : PopupBase
{
    private const int AndMoreText = 826015;
    private const int ProgressText = 826010;
    private const float EffectInterval = 0.2f;
    private const float ScrollStrength = 3;

    /// <summary>
    /// Category icons by category id, filled once by MakeCategory.
    /// </summary>
    private readonly Dictionary<int, Node> _categoryObj = [];
    /// <summary>
    /// Slots of all categories by sign id, not just those of the constellation on show.
    /// </summary>
    private readonly Dictionary<int, CompZodiacSign> _compList = [];
    /// <summary>
    /// Signs still to light up: BuyAck adds them, ShowBuyEffect takes one per interval, and
    /// ChangeCategory empties the queue.
    /// </summary>
    private readonly Queue<int> _buyEffectIds = [];
    private DesignZodiacSign.Data? _select;
    private int _category;

    private static ZodiacSignManager Owned => ZodiacSignManager.Instance;

    private static DesignZodiacSign Signs => TableManager.Require<DesignZodiacSign>();

    private UIScrollView Sky => Node.Require<UIScrollView>("ZodiacField/ScrollView");

    private Node Detail => Node.Require("ZodiacDetailInfo");

    public void InitPopup()
    {
        // Has to come before anything is bought; PopupCloseCall makes the matching ApplyBattleStat
        // call.
        Global.Instance.SaveBeforeBattleStat();
        Node.Require<CurrencyBar>("MoneyPosition").Show(Signs._needTypeList);
        Detail.Require<PriceButton>("Buttons/GetBtn").OnPay(Buy);
        // The slots must exist before MakeCategory, whose call to ChangeCategory looks up the sign
        // to select in _compList.
        MakeList();
        MakeCategory();
        GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Open_ZodiacSign);
    }

    /// <param name="list">The chosen sign comes first and lights up last.</param>
    public void BuyAck(List<ZodiacSign> list)
    {
        // Reversed so that prerequisites light up before what needs them: for a list of 3, 2, 1
        // the queue gets 1, 2, 3.
        foreach (var sign in Enumerable.Reverse(list))
        {
            _buyEffectIds.Enqueue(sign._designId);
        }

        // Ends a chain that is still running from an earlier purchase. Otherwise two chains would
        // drain the same queue and the signs would light up too fast.
        CancelInvoke(ShowBuyEffect);
        ShowBuyEffect();
        UpdateView();
    }

    private void ShowBuyEffect()
    {
        if (_buyEffectIds.TryDequeue(out var id))
        {
            _compList.GetValueOrDefault(id)?.BuyEffect();
            // Also scheduled after the last id; the next call then finds the queue empty and the
            // chain stops by itself.
            Invoke(ShowBuyEffect, EffectInterval);
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "Drag":
                _select = null;
                UpdateView();
                return true;
            default:
                return false;
        }
    }

    public override void PopupCloseCall() => Global.Instance.ApplyBattleStat(isPopup: true);

    private void MakeList()
    {
        foreach (var slot in Sky.Node.AllBelow<CompZodiacSign>())
        {
            slot.Init(Select);
            if (slot.GetDesignZodiacSign() is { } sign)
            {
                _compList[sign.id] = slot;
            }
        }

        // A second pass, because a line needs the slot of its prerequisite, which the first pass
        // may reach later. A sign whose needId has no slot gets no line.
        foreach (var (id, slot) in _compList)
        {
            if (_compList.TryGetValue(Signs.Require(id).needId, out var needed))
            {
                slot.SetLink(Node.Require("ZodiacField/Prefab_Line"), [needed]);
            }
        }
    }

    /// <summary>Complete constellations come last.</summary>
    private void MakeCategory()
    {
        // False sorts before true, so a share of 4/5 stays in front and 5/5 goes to the back. A
        // category without signs has share 0 and counts as incomplete.
        var categories = TableManager.Require<DesignZodiacCategory>()._data
            .OrderBy(static category => Owned.GetCompleteZodiacSign(category.id) >= 1)
            .ThenBy(static category => category.id)
            .ToList();
        Node.FillGrid("TopUI/ScrollView/Grid", Node.Require("TopUI/Prefab_CategoryIcon"), categories, (icon, category) =>
        {
            icon.Name = $"{category.id}";
            icon.SetIcon("Icon", category._sprite);
            icon.OnClick("", () => ChangeCategory(category));
            _categoryObj[category.id] = icon;
        });
        ChangeCategory(categories[0]);
    }

    private void ChangeCategory(DesignZodiacCategory.Data category)
    {
        if (category.id == _category)
        {
            return;
        }

        // Waiting effects belong to the constellation that is being left, so both the timer and
        // the queue are cleared before the slots' running effects are removed.
        CancelInvoke(ShowBuyEffect);
        _buyEffectIds.Clear();
        foreach (var slot in _compList.Values)
        {
            slot.RemoveBuyEffect();
        }

        (_category, _select) = (category.id, null);
        Node.SetText("TopUI/NameLabel", category.name);
        Sky.Node.ShowOnly($"Root/{category.enableObject}");
        // Select redraws the board itself, so UpdateView is called directly only when there is no
        // slot to turn to.
        if (_compList.TryGetValue(Owned.GetLastZodiacSign(category.id), out var last))
        {
            Select(last);
        }
        else
        {
            UpdateView();
        }
    }

    private void Select(CompZodiacSign slot)
    {
        if (slot.GetDesignZodiacSign() == _select)
        {
            return;
        }

        _select = slot.GetDesignZodiacSign();
        UpdateView();
        Util.MoveScrollView(Sky, slot.Node, ignoreCalculateConstrain: false, isSpring: true);
        Sky.Node.Get<Spring>()?.Strength = ScrollStrength;

        // Without a callback the sequence would destroy the panel.
        AnimationSequence.AddAuto(Detail, static _ => { });
    }

    private void UpdateView()
    {
        // With nothing chosen, id 0 is looked up, and a table without such a row yields an empty
        // path. An owned sign has an empty path too, so no lines are marked ready for it.
        var path = ZodiacSignRules.GetPath(_select?.id ?? 0, Owned.IsGet);
        foreach (var (id, slot) in _compList)
        {
            slot.UpdateView();
            slot.UpdateLink();
            slot.Select(id == _select?.id);
            slot.UpdateReady(path.Exists(sign => sign.id == id));
        }

        UpdateCategory();
        ShowDetailInfo(path);
    }

    private void UpdateCategory()
    {
        foreach (var (id, icon) in _categoryObj)
        {
            icon.Require<UISprite>("BGSlider/Foreground").Fill = Owned.GetCompleteZodiacSign(id);
            icon.SetActive("Off", id != _category);
        }

        // Counts single signs of the current category, while the icons above show the owned share
        // of each category.
        var ids = Signs.GetCategory(_category)?.Keys.ToList() ?? [];
        Node.SetText("TopUI/Progress", ProgressText, ids.Count(Owned.IsGet), ids.Count);
    }

    /// <param name="path">What buying the chosen sign buys; empty when it is owned.</param>
    private void ShowDetailInfo(List<DesignZodiacSign.Data> path)
    {
        Node.SetActive("Hint", _select is null);
        Detail.SetActive(_select is not null);
        if (_select is null)
        {
            return;
        }

        var bonus = TableManager.GetContentsFunctionDesc(_select._contentsFunctionData);
        Detail.SetIcon("Disc/Icon", _select._sprite);
        // The bonus is that of the chosen sign alone; for a path of three signs the text adds that
        // 2 more come with it.
        Detail.SetText("Label", path.Count > 1 ? Texts.Format(AndMoreText, bonus, path.Count - 1) : bonus);
        Detail.SetActive("Owned", path.Count == 0);
        // GetPrice reads the first sign of the path, so it may run only when the path is not
        // empty.
        if (Detail.SetActive("Buttons", path.Count > 0))
        {
            var (itemId, amount) = ZodiacSignRules.GetPrice(path);
            Detail.Require<PriceButton>("Buttons/GetBtn").Show(itemId, amount);
        }
    }

    private void Buy(UIButton button)
    {
        // Only the chosen sign's id is sent, although the price shown also covers its missing
        // prerequisites.
        if (_select is { } sign)
        {
            var www = WebConnector.Add<WWWBuyZodiacSign>();
            PopupWait.Show(hideMark: false, www);
            www.Send(req => req._designId = sign.id, button);
        }
    }
}
