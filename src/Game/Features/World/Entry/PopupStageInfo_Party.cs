namespace Brimoth;

/// <summary>The wait before the world boss: the other players arrive one by one, and with the last the battle starts.</summary>
public sealed class PopupStageInfo_Party : PopupBase
{
    private const int StartsInText = 22722;
    private const float AUTO_TIME = 5;
    private const float LongestGap = 1.25f;
    private const float LastArrival = 4.8f;

    /// <summary>Out of 10000: a player arrives together with the one before.</summary>
    private const int TogetherSeed = 2000;

    /// <summary>The players who have not arrived yet, each with the arrival time in seconds.</summary>
    private readonly Queue<(Node Item, float Time)> _coming = [];

    private int _stageId;
    private string _sceneName = "";
    private SceneDirector.LoadingType _loadingType;
    private bool _isMatching;
    private float _elapsed;
    private int _shownSeconds = -1;

    public void InitPopup(int stageId, string sceneName, SceneDirector.LoadingType loadingType)
    {
        (_stageId, _sceneName, _loadingType) = (stageId, sceneName, loadingType);
        Node.Require<BossWindow>("Window").Show(TableManager.Require<DesignStage>().Require(stageId));
        var manager = WorldBossManager.Instance;
        var users = manager._worldBossUserPosition.Select(manager.GetShadowUser).OfType<ShadowUser>();
        Node.FillGrid("PartyGrid", Node.Require("Prefab_PartyItem"), users, AddUser);
        UpdateTime();
        _isMatching = true;
    }

    public override void Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            _isMatching = false;
            Close();
        }
    }

    protected override void OnUpdate()
    {
        if (!_isMatching)
        {
            return;
        }

        if (_coming.Count == 0)
        {
            StartBattle();
            return;
        }

        _elapsed += Time.Delta;
        UpdateTime();
        while (_coming.TryPeek(out var next) && next.Time <= _elapsed)
        {
            _coming.Dequeue().Item.ShowOnly("Ready");
        }
    }

    private void AddUser(Node item, ShadowUser user)
    {
        var legend = TableManager.Require<DesignLegend>().GetData(user.GetEquipLegend(DesignLegend.Data.Category.Normal));
        item.SetText("Ready/Name", user._name);
        ItemCharacterCard.Add(item.Require("Ready/CharacterIconPosition"), legend?._characterId ?? user._characterId);

        var gap = Util.RandomSeed() > TogetherSeed ? Util.GetRandom().NextSingle() * LongestGap : 0;
        _coming.Enqueue((item, Math.Min(_coming.LastOrDefault().Time + gap, LastArrival)));
    }

    private void UpdateTime()
    {
        var seconds = (int)Math.Max(0, AUTO_TIME - _elapsed);
        if (seconds != _shownSeconds)
        {
            _shownSeconds = seconds;
            Node.SetText("TimeLabel", StartsInText, seconds);
        }
    }

    private void StartBattle()
    {
        _isMatching = false;
        Global.Instance.ChangeScene(_stageId, _sceneName, _loadingType, skipSkillSelect: true);
    }
}
