namespace Brimoth;

/// <summary>Lists the option slots of one legend or skill below its node, and the bonus for a full set.</summary>
public abstract class ContentsRandomOptionViewBase(RandomOption.eType type, string template) : Component
{
    private const string Folder = "Prefab/Object/";
    private const int FullSetText = 815901;

    private Node _root = null!;
    private int _itemId;
    private bool _setUpdate = true;

    protected Node Grid => _root.Require("Grid");

    protected Node HaveLabel => _root.Require("OptionHaveEffectLabel");

    /// <summary>The fame that opens each slot of the item shown.</summary>
    protected List<int> OpenConditions => RandomOptionRules.Of(type, _itemId)?.OpenConditions ?? [];

    public void Init() => _root = Node.AddTemplate(Folder, template);

    /// <summary>Redraws only when the item has changed.</summary>
    public void SetData(int itemId)
    {
        if (_setUpdate || itemId != _itemId)
        {
            (_itemId, _setUpdate) = (itemId, false);
            UpdateView();
        }
    }

    /// <summary>Redraws the same item: its options or its fame have changed.</summary>
    public void SetUpdate()
    {
        _setUpdate = true;
        SetData(_itemId);
    }

    /// <summary>0 for an item that is not owned.</summary>
    protected abstract int GetFame(int itemId);

    /// <summary>The line for the bonus of a full set.</summary>
    protected abstract Node PlaceHaveLabel();

    private void UpdateView()
    {
        Grid.RemoveChildren();
        HaveLabel.SetActive(false);
        foreach (var (index, condition) in OpenConditions.Index())
        {
            ShowSlot(Grid.AddTemplate(Folder, "Prefab_RandomOptionLabel"), index + 1, condition);
        }

        if (RandomOptionRules.Of(type, _itemId)?.HaveEffect is { } effect)
        {
            ShowHaveEffect(PlaceHaveLabel(), effect);
        }

        Grid.Require<UIGrid>().Reposition();
    }

    private void ShowSlot(Node line, int slot, int condition)
    {
        line.ShowOnly(GetFame(_itemId) >= condition ? "On" : "Close");
        line.SetText("Close/OffLabel", Texts.OpensAtFame, condition);
        line.SetText("OpenTarget/OffLabel", Texts.OpensAtFame, condition);

        var magic = RandomOptionManager.Instance.GetData(type, _itemId, slot)?.GetDesignRandomOptionMagic();
        line.SetActive("On/Empty", magic is null);
        line.SetText("On/Label",
            magic is null ? "" : MagicGrades.InColor(magic.magicGrade, TableManager.GetContentsFunctionDesc(magic._contentsFunctionData)));
    }

    private void ShowHaveEffect(Node line, DesignRandomOptionHaveEffect.Data effect)
    {
        var isActive = RandomOptionManager.Instance.IsActiveHaveEffect(type, _itemId);
        line.SetActive(true);
        line.SetActive("OnLabel", isActive);
        line.SetActive("OffLabel", !isActive);
        line.SetText(isActive ? "OnLabel" : "OffLabel", TableManager.GetContentsFunctionDesc(effect._contentsFunctionData));
        line.SetText("Condition", FullSetText, MagicGrades.ColoredName(effect.openCondition));
    }
}
