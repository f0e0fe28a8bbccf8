using System.Numerics;

namespace Brimoth;

/// <summary>The map of the trials: an island for each, seen at a slant, with its boss and the seal that the player has won there.</summary>
public sealed class MakeWorldTrial : Component
{
    private const float NarrowestView = 15;
    private const float WidestView = 45;

    /// <summary>Degrees; the camera is tilted by as much, so the tiles face it.</summary>
    private const float Tilt = -45;

    /// <summary>The tile in focus rests so far above the middle, which leaves room for the next ones.</summary>
    private const float FocusRise = 280;

    /// <summary>From the middle of a tile to above its boss's head, and to below its island.</summary>
    private const float TileTop = 280;
    private const float TileFoot = -200;

    /// <summary>Between these heights above the middle of the frame nothing covers the map.</summary>
    private const float FrameTop = 440;
    private const float FrameFoot = -600;

    private const int BossAboveTile = 10;

    private readonly Dictionary<int, Node> _worldObjList = [];

    private static StageManager Stages => StageManager.Instance;

    private UIScrollView ScrollView => Node.Require<UIScrollView>("Stage");

    private PerspectiveCamera Camera => Node.Require<PerspectiveCamera>("Camera");

    public void Init()
    {
        var zoom = Node.Add<PinchZoom3D>();
        zoom.Init(Camera, ScrollView);
        zoom.ChangeValue(NarrowestView, WidestView);
        if (TableManager.Require<DesignWorld>().GetWorldMapTypeList(DesignWorld.Data.WorldMapType.Trial) is [var first, ..] worlds)
        {
            Node.SetTexture("Stage/Map", first._background);
            worlds.ForEach(SetupWorld);
            zoom.Zoomed = LimitScrolling;
            LimitScrolling();
            FocusOnArrival(first);
        }

        // Marks all trials as seen, so it must come after the tiles have read their new marks.
        Stages.UpdateTrialNew();
    }

    private static bool IsComingSoon(int worldId) => WorldEntry.RequireStage(worldId, 1).WaitsForItself;

    private static void SelectStage(int worldId)
    {
        if (!IsComingSoon(worldId))
        {
            PopupManager.Open<PopupStageInfo>().InitPopup(worldId);
        }
    }

    private static void UpdateStage(DesignWorld.Data world, Node tile)
    {
        var isComingSoon = IsComingSoon(world._id);
        tile.SetActive("ComingSoon", isComingSoon);
        tile.SetActive("Progress", !isComingSoon);
        if (!isComingSoon)
        {
            ShowBoss(tile, world);
            ShowProgress(tile, world._id);
        }
    }

    private static void ShowBoss(Node tile, DesignWorld.Data world)
    {
        var boss = UIObjectCharacter.Add(
            tile.Require("MonsterPosition"), WorldEntry.RequireStage(world._id, 1)._bossCharacterId, isUIScale: true,
            tile.Require<UISprite>(), BossAboveTile, UnitAnimation.Victory);
        boss?.SetFlipX(world._posX < 0);
        boss?.SetPressEvent(_ => SelectStage(world._id));
        boss?.GetCollider()?.Node.GetOrAdd<UIDragScrollView>();
    }

    private static void ShowProgress(Node tile, int worldId)
    {
        var stages = TableManager.Require<DesignStage>();
        var best = Stages.GetLastStage(worldId);
        if (stages.GetStage(worldId, best)?._getArtifact is [var artifactId, ..])
        {
            tile.SetActive("ItemPosition", true);
            ArtifactCard.Add(tile.Require("ItemPosition"), artifactId);
        }

        tile.SetGauge("Progress", best, stages.GetLastStage(worldId));
        tile.SetActive("New", Stages.IsTrialNew(worldId));
        tile.SetActive("CanTry", stages.GetStage(worldId, best + 1) is { } next && WorldEntry.CanWin(next));
    }

    private void SetupWorld(DesignWorld.Data world)
    {
        var tile = _worldObjList[world._id] = Node.Require("Stage/Map/Root").AddTemplate("FragmentStage/", "Prefab_FragmentTile_Trial");
        var picture = WorldEntry.RequireStage(world._id, 1)._sprite;
        tile.Name = $"{world._id}";
        tile.Position = new Vector3(world._posX, world._posY, 0);
        tile.Rotation = new Vector3(Tilt, 0, 0);
        tile.SetIcon("", picture);
        tile.Require<UIButton>().NormalImage = picture._image;
        tile.SetText("Name", world._name);
        tile.OnClick("", () => SelectStage(world._id));
        UpdateStage(world, tile);
    }

    /// <summary>On the trial that the player comes back from, else on the first.</summary>
    private void FocusOnArrival(DesignWorld.Data first)
    {
        var returnStageId = Global.Instance._returnStageId;
        if (returnStageId < 1)
        {
            Focus(_worldObjList[first._id]);
            return;
        }

        if (TableManager.Require<DesignStage>().GetData(returnStageId) is { } stage
            && _worldObjList.TryGetValue(stage._worldId, out var tile))
        {
            Focus(tile);
            tile.SetActive("Effect", Stages._isFirstClear);
        }

        (Global.Instance._returnStageId, Stages._isFirstClear) = (0, false);
    }

    private void Focus(Node tile) => Util.MoveScrollView(
        ScrollView, ScrollView.Node.Position, new Vector3(-tile.Position.X, FocusRise - tile.Position.Y, 0),
        ignoreCalculateConstrain: false, isSpring: true);

    /// <summary>At each zoom the first and the last tile can be seen whole, but no empty sky beyond them.</summary>
    private void LimitScrolling()
    {
        var first = RiseOf(TileTop, FrameTop) - _worldObjList.Values.Max(static tile => tile.Position.Y);
        var last = RiseOf(TileFoot, FrameFoot) - _worldObjList.Values.Min(static tile => tile.Position.Y);

        // The view scrolls by what the sky is larger.
        var sky = Node.Require<UISprite>("Stage/Night");
        sky.Height = Num.ToInt(ScrollView.ClipRegion!.Value.W + last - first);
        sky.Node.Position = new Vector3(0, -(first + last) / 2, 0);
        ScrollView.PullInside(spring: false);
        if (ScrollView.Node.Get<Spring>() is { } arrival)
        {
            arrival.Target = arrival.Target with { Y = Math.Clamp(arrival.Target.Y, Math.Min(first, last), Math.Max(first, last)) };
        }
    }

    /// <summary>How far above the middle of the view a tile lies when that height of it is seen at that height of the frame.</summary>
    private float RiseOf(float tileHeight, float frameHeight)
    {
        var (scale, distance) = (Camera.Magnification, Camera.Distance);
        return MathF.Round(
            (frameHeight - (scale * tileHeight)) / (scale - (frameHeight / distance)) / MathF.Cos(float.DegreesToRadians(Tilt)));
    }
}
