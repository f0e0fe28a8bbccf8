using System.Collections;
using System.Numerics;

namespace Brimoth;

/// <summary>The place of a stage, with the player's hero in it.</summary>
public sealed class StageView : Component
{
    // What was shown last: the next start reads it before the server has told where the player is.
    private const string LastPlace = "StageView_Place";
    private const string LastHero = "StageView_Hero";

    private Rig? _hero;
    private DesignActor.Data? _actor;

    /// <summary>
    /// Gets ready what the main scene will show, as far as the last visit tells. A piece a frame, while the login waits for
    /// its answers.
    /// </summary>
    public static IEnumerator ReadAhead()
    {
        yield return null;
        var settings = Engine.App.Current.Preferences;
        Read(ResManager.GetObject("Battle/Background/", settings.GetText(LastPlace)));
        yield return null;
        Read(ResManager.GetObject("Prefab/", "Prefab_TopUI"));
        yield return null;
        if (TableManager.Get<DesignActor>()?.GetData(settings.GetInt(LastHero)) is { } hero)
        {
            ResManager.GetAtlas(hero._miniSprite._folder, hero._miniSprite._atlas)?.PageOf(hero._miniSprite._image)?.ReadAhead();
            foreach (var page in ResManager.GetSkeletonDataAsset(hero._resourceData._folder, hero._resourceData._data)?.Atlas?.Pages ?? [])
            {
                page.ReadAhead();
            }
        }

        static void Read(Node? template)
        {
            foreach (var picture in template?.AllBelow<UIPicture>() ?? [])
            {
                picture.ReadAhead();
            }
        }
    }

    public void Init(int stageId)
    {
        Node.GetOrAdd<UIPanel>();
        var stage = TableManager.Get<DesignStage>()?.GetData(stageId);
        if (ResManager.GetObject("Battle/Background/", stage?._battleBG ?? "") is not { } place)
        {
            Log.Error($"Stage {stageId} has no picture: \"{stage?._battleBG}\".");
            return;
        }

        App.Preferences.Set(LastPlace, stage!._battleBG);
        var field = Node.AddChild(place);
        var hero = Node.AddChild("Hero");
        hero.Position = new Vector3(stage._startingPositionX, stage._startingPositionY, stage._startingPositionY * 0.001f);
        _hero = hero.Add<Rig>();
        _hero.Target = field.Child("Background")?.Get<UIWidget>();
        Node.Add<FieldLife>().Init(_hero);
        RefreshHero();
    }

    /// <summary>The figure of the legend that the player wears, else that of the hero who leads the party.</summary>
    public static DesignActor.Data? HeroLook() =>
        LegendManager.Instance.GetDesignLegendEquip(DesignLegend.Data.Category.Normal) is { } legend
            ? TableManager.Get<DesignCharacter>()?.GetData(legend._characterId)?.GetDesignActor()
            : PartyManager.Instance.GetCurrentPartyBattleCharacter()?.GetDesignActor();

    /// <summary>Shows the hero of the party in play.</summary>
    public void RefreshHero()
    {
        var actor = HeroLook();
        if (_hero is null || actor is null || actor == _actor)
        {
            return;
        }

        _actor = actor;
        App.Preferences.Set(LastHero, actor._id);
        var look = actor._resourceData;
        _hero.Node.Scale = new Vector3(look._scale);
        _hero.File = ResManager.GetSkeletonDataAsset(look._folder, look._data);
        if (_hero.Has("idle"))
        {
            _hero.Play("idle", loop: true);
        }
    }
}
