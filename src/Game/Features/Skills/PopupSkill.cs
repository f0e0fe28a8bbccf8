using Category = Brimoth.DesignCharacterSkill.Data.Category;

namespace Brimoth;

/// <summary>The skill screen: active skills, masteries and passive skills, a tab each.</summary>
public sealed class PopupSkill : PopupBase
{
    private readonly Dictionary<Filter, SkillViewBase> _viewList = [];

    /// <summary>Null until the first tab is chosen, a frame after the set-up.</summary>
    private SkillViewBase? _view;

    public enum Filter
    {
        Active,
        Mastery,
        Passive,
    }

    private TabBar Tabs => Node.Require<TabBar>("Filter");

    public void InitPopup()
    {
        AddView<SkillViewActive>(Filter.Active);
        AddView<SkillViewMastery>(Filter.Mastery);
        AddView<SkillViewPassive>(Filter.Passive);
        Tabs.CanSelect = _ => _view?.IsChangeFilter() != true;
        Tabs.Init(SelectFilter);
        UpdateNew();
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name != "Close")
        {
            return false;
        }

        if (_view?.IsClose() != true)
        {
            Close();
        }

        return true;
    }

    /// <param name="id">The skill or the mastery; 0 when the answer is about neither.</param>
    public void Ack(SkillViewBase.AckState state, int id) => _view?.Ack(state, id);

    public void UpdateView() => _view?.UpdateView();

    public override void UpdateItem() => UpdateView();

    /// <summary>The battle goes on behind the screen, and may unlock a tab.</summary>
    public override void UpdateNew()
    {
        var (tabs, stages, config) = (Tabs, StageManager.Instance, TableManager.Require<DesignGameConfig>());
        tabs.SetLock(nameof(Filter.Mastery), stages.IsOpenMastery(), config._openMenuMastery);
        tabs.SetLock(nameof(Filter.Passive), stages.IsOpenPassive(), config._passiveSlotOpenStage.FirstOrDefault());
        tabs.SetNew(nameof(Filter.Active), SkillManager.Instance.IsNew(Category.Active));
        tabs.SetNew(nameof(Filter.Passive), SkillManager.Instance.IsNew(Category.Passive));
        _view?.UpdateNew();
    }

    public override void PopupCloseCall() => Global.Instance.ApplyBattleStat(isPopup: true);

    private void AddView<T>(Filter filter) where T : SkillViewBase, new()
    {
        var view = Node.Require($"{filter}Root").Add<T>();
        view.Init();
        _viewList[filter] = view;
    }

    private void SelectFilter(string name)
    {
        _view?.ExitView();
        _view?.Node.SetActive(false);
        _view = _viewList[Enum.Parse<Filter>(name)];
        _view.Node.SetActive(true);
        _view.EnterView();
        UpdateView();
        UpdateNew();
    }
}
