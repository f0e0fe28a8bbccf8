using System.Numerics;

namespace Brimoth;

/// <summary>The place of a stage, with the player's hero in it.</summary>
public sealed class StageView : Component
{
    private Rig? _hero;
    private DesignActor.Data? _actor;

    public void Init(int stageId)
    {
        Node.GetOrAdd<UIPanel>();
        var stage = TableManager.Get<DesignStage>()?.GetData(stageId);
        if (ResManager.GetObject("Battle/Background/", stage?._battleBG ?? "") is not { } place)
        {
            Log.Error($"Stage {stageId} has no picture: \"{stage?._battleBG}\".");
            return;
        }

        var field = Node.AddChild(place);
        var hero = Node.AddChild("Hero");
        hero.Position = new Vector3(stage!._startingPositionX, stage._startingPositionY, 0);
        _hero = hero.Add<Rig>();
        _hero.Target = field.Child("Background")?.Get<UIWidget>();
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
        var look = actor._resourceData;
        _hero.Node.Scale = new Vector3(look._scale);
        _hero.File = ResManager.GetSkeletonDataAsset(look._folder, look._data);
        if (_hero.Has("idle"))
        {
            _hero.Play("idle", loop: true);
        }
    }
}
