/*
 * Shows one relic group: Init stores the group and fills the grid, and UpdateView then redraws the
 * completion, the lock and each relic's icon, glow and level. No ownership is kept here; the
 * properties ask the managers and tables again at each read. Init must run first, because they all
 * go through Group.
 */
namespace Brimoth;

/// <summary>The relics of one group on their world's backdrop, with the group's completion ("Collections/RelicShelf").</summary>
public sealed class RelicShelf : Component
{
    private const int NameText = 500002;
    private const int ConditionText = 500003;
    private const int PercentText = 821006;

    public DesignRelicGroup.Data Group { get; private set; } = null!;

    public int WorldOrder => World._order;

    public bool IsOpen => RelicRules.IsGroupOpen(Group._id, StageManager.Instance);

    public bool IsComplete => Completion >= 1;

    private float Completion => RelicManager.Instance.GetRelicGroupPercent(Group._id);

    private DesignWorld.Data World => TableManager.Require<DesignWorld>().Require(Group._world);

    private List<DesignRelic.Data> Relics => TableManager.Require<DesignRelic>().FindGroup(Group._id) ?? [];

    /// <param name="share">From 0 to 1.</param>
    public static void ShowCompletion(Node bar, float share)
    {
        // Rounding must not promise 100 % while a level is missing.
        const float AlmostComplete = 0.99f;

        bar.SetIcon("Foreground", share < 1 ? "bar-mana" : "bar-experience");
        bar.Require<UISlider>().Value = share;
        // A share of 0.997 fills the bar to 0.997 but gives the text 0.99; from 1 on, the
        // completion text replaces the percentage.
        bar.SetText("", share < 1 ? PercentText : Texts.Complete, Math.Min(share, AlmostComplete));
    }

    public void Init(DesignRelicGroup.Data group)
    {
        Group = group;
        Node.SetTexture("Region", new TextureData { _folder = "Collections/", _texture = $"region-{group._world}" });
        Node.SetText("NameLabel", NameText, WorldOrder, Texts.Get(group._name));
        Node.FillGrid("Relics", Node.Require("Relic"), Relics, (place, relic) => place.Name = $"Relic{relic._id}");
    }

    public void UpdateView()
    {
        ShowCompletion(Node.Require("Percent"), Completion);
        UpdateNew();
        Node.SetText("NotOpen/ConditionLabel", ConditionText, RelicRules.GetGateWorld(Group), Texts.Get(World._name));
        // Places and rows are paired by position, so Relics must return the same order as when
        // Init filled the grid; otherwise a relic's state would land on another's place.
        foreach (var (place, row) in Node.Require("Relics").Children.Zip(Relics))
        {
            var relic = RelicManager.Instance.GetRelic(row._id);
            place.SetCollectible("Icon", row._sprite, isOwned: relic is not null);
            // Without a relic the comparison with null is false, so the glow stays off.
            place.SetActive("Glow", relic?._level >= row.LastLevel);
            place.SetText("Lv", relic is null ? "" : $"Lv. {relic._level}");
        }
    }

    public void UpdateNew()
    {
        Node.SetActive("NotOpen", !IsOpen);
        Node.SetActive("New", RelicManager.Instance.IsGroupNew(Group._id));
    }
}
