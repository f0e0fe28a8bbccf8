/*
 * Shows the views of random options for two legends and a skill, each in a different state. It
 * first puts owned things and rolled options into the shared managers, then builds the views,
 * which are given only an id. The managers are singletons, so what is set here outlasts the page.
 */
namespace Brimoth;

/// <summary>The option slots of two legends and a skill: rolled, empty, closed, about to open, and with the full set.</summary>
public sealed class RandomOptionsPage : GalleryPage
{
    public override void Build(Node root)
    {
        // Only things with open conditions have option slots to show. The tables must hold at
        // least two such legends and one such skill, or the page fails here or just below.
        var legends = TableManager.Require<DesignLegend>()._data.FindAll(row => row._randomOptionOpenCondition.Count > 0);
        var skill = TableManager.Require<DesignCharacterSkill>()._data.Find(row => row._randomOptionOpenCondition.Count > 0)!;
        LegendManager.Instance.SetLegendList(
            [new() { _legendId = legends[0]._id, _level = 1, _fame = 2 }, new() { _legendId = legends[1]._id, _level = 1, _fame = 3 }], false);
        SkillManager.Instance.SetSkillList([new() { _skillId = skill._skillId, level = 1, fame = 2 }], false);
        // One rolled option here against three for the second legend, whose fame is also higher.
        Roll(RandomOption.eType.Legend, legends[0]._id, grades: [1]);
        Roll(RandomOption.eType.Legend, legends[1]._id, grades: [3, 4, 3]);
        Roll(RandomOption.eType.Skill, skill._skillId, grades: [2]);

        Show<ContentsRandomOptionViewLegend>(root, y: 460, legends[0]._id);
        Show<ContentsRandomOptionViewLegend>(root, y: 120, legends[1]._id);
        Show<ContentsRandomOptionViewSkill>(root, y: -220, skill._skillId).SetNextOpen(fame: 3);
    }

    private static void Roll(RandomOption.eType type, int itemId, int[] grades)
    {
        var pool = RandomOptionRules.Of(type, itemId)!.Value.Pool;
        foreach (var (index, grade) in grades.Index())
        {
            // Takes a different row for each slot, so that equal grades do not repeat an option:
            // grades 3, 4, 3 give the first row of grade 3, the second of grade 4 and the third of
            // grade 3. ElementAt throws if the pool has too few.
            var magic = pool.Where(row => row.magicGrade == grade).ElementAt(index);
            // Slots count from 1, the index from 0.
            RandomOptionManager.Instance.SetData(new() { type = (int)type, _itemId = itemId, _slot = index + 1, _designId = magic.id }, false);
        }
    }

    /// <summary>
    /// Returns the view, so that the caller can go on to change it, as the skill does with
    /// SetNextOpen.
    /// </summary>
    private T Show<T>(Node root, int y, int itemId) where T : ContentsRandomOptionViewBase, new()
    {
        var panel = Add(root, """<Sprite image="panel" size="660 260"><Node name="Options" anchor="top" at="0 -30"/></Sprite>""");
        panel.Position = new(0, y, 0);
        var view = panel.Require("Options").Add<T>();
        view.Init();
        view.SetData(itemId);
        return view;
    }
}
