namespace Brimoth;

/// <summary>The heroes whom the player hasn't looked at since they came. This device remembers them; the server doesn't know.</summary>
public static class NewHeroes
{
    private static Inven<Character> Heroes => Global.Instance._inventory._char;

    /// <summary>Somebody is waiting to be looked at, or to be called.</summary>
    public static bool HasNews => Heroes.CheckNew() || HeroRules.Heroes.Any(row => HeroGrowth.CanSummon(row._id));

    /// <summary>Marks those whom an answer brings. One who was owned already has a level below 0.</summary>
    public static void Add(List<Character> heroes)
    {
        var joined = heroes.FindAll(static hero => hero._level >= 0);
        joined.ForEach(static hero => hero._isNew = true);
        if (joined.Count > 0)
        {
            GuideContentsManager.Instance.CompleteState(DesignGuideContents.Data.Type.Call_Hero);
        }

        Option.UpdateNewHeroes([.. Option.GetNewHeroes().Union(joined.Select(static hero => hero._designId))]);
    }

    /// <summary>Marks them again after a login.</summary>
    public static void Restore() => Option.GetNewHeroes().ForEach(static id => Heroes.Find(id)?._isNew = true);

    public static void LookAt(Character hero)
    {
        if (hero._isNew)
        {
            hero._isNew = false;
            Option.UpdateNewHeroes([.. Option.GetNewHeroes().Where(id => id != hero._designId)]);
            MainScene.InvokeUpdateNew();
        }
    }
}
