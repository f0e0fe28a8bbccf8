using System.Collections;

namespace Brimoth;

/// <summary>
/// Preloads, during the login, the textures that the main scene showed on the last visit, and the sounds of a fight; and around a boss what
/// would make his entrance or his result falter.
/// </summary>
public static class BattlePreload
{
    private const string LastPlace = "Battle_LastPlace";
    private const string LastActor = "Battle_LastActor";

    public static void Remember(BattleData battle)
    {
        var preferences = App.Current.Preferences;
        preferences.Set(LastPlace, battle._designStage._battleBG);
        preferences.Set(LastActor, battle.User?._designActor._id ?? 0);
    }

    /// <summary>One group per frame, while the login waits for its answers.</summary>
    public static IEnumerator ReadAhead()
    {
        yield return null;
        var preferences = App.Current.Preferences;
        UIPicture.ReadAhead(ResManager.GetObject("Battle/Background/", preferences.GetText(LastPlace)));
        yield return null;
        UIPicture.ReadAhead(ResManager.GetObject("Prefab/", "Prefab_TopUI"));
        yield return null;
        if (TableManager.Get<DesignActor>()?.GetData(preferences.GetInt(LastActor)) is { } hero)
        {
            ReadAhead(hero._miniSprite);
            ReadAhead(hero);
        }

        yield return null;
        SoundManager.Instance.LoadEffects();
    }

    public static void ReadEntrance(BattleObjectHero boss, string banner)
    {
        ReadAhead(boss._designActor);
        UIPicture.ReadAhead(BattlePrefab.Get(banner));
    }

    /// <summary>While he falls. Else the picture would stand still as the result opens, and the player would press what is gone.</summary>
    public static void ReadResult(DesignStage.Data stage)
    {
        UIPicture.ReadAhead(PopupManager.Instance.GetPopupPrefab(PopupManager.GetPopupName(typeof(PopupBattleResultFieldBoss))));
        UIPicture.ReadAhead(ResManager.GetObject("Battle/Background/", (StageManager.FindNextStage(stage._id) ?? stage)._battleBG));
        foreach (var itemId in stage._firstRewardItemType)
        {
            ReadAhead(TableManager.Require<DesignItem>().Require(itemId)._sprite);
        }
    }

    private static void ReadAhead(SpriteData icon) => ResManager.GetAtlas(icon._folder, icon._atlas)?.PageOf(icon._image)?.ReadAhead();

    private static void ReadAhead(DesignActor.Data figure)
    {
        foreach (var page in ResManager.GetSkeletonDataAsset(figure._resourceData._folder, figure._resourceData._data)?.Atlas?.Pages ?? [])
        {
            page.ReadAhead();
        }
    }
}
