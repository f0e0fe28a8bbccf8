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

    /// <summary>The players who have not arrived yet.</summary>
    private readonly Queue<PartyData> _partyData = [];

    private Action _enter = null!;
    private bool _isMatching;
    private float _elapsed;
    private int _shownSeconds = -1;

    /// <param name="enter">Begins the battle once all have arrived.</param>
    public void InitPopup(DesignStage.Data stage, Action enter)
    {
        _enter = enter;
        Node.Require<BossWindow>("Window").Show(stage);
        var manager = WorldBossManager.Instance;
        var users = manager._worldBossUserPosition.Select(manager.GetShadowUser).OfType<ShadowUser>();
        Node.FillGrid("PartyGrid", Node.Require("Prefab_PartyItem"), users, AddUser);
        UpdateTime();
        _isMatching = true;
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name == "Close")
        {
            _isMatching = false;
            Close();
            return true;
        }

        return false;
    }

    protected override void OnUpdate()
    {
        if (!_isMatching)
        {
            return;
        }

        if (_partyData.Count > 0)
        {
            UpdateMatch();
        }
        else
        {
            StartBattle();
        }
    }

    private void UpdateMatch()
    {
        _elapsed += Time.Delta;
        UpdateTime();
        while (_partyData.TryPeek(out var next) && next.InTime <= _elapsed)
        {
            _partyData.Dequeue().Item.ShowOnly("Ready");
        }
    }

    private void AddUser(Node item, ShadowUser user)
    {
        var legend = TableManager.Require<DesignLegend>().GetData(user.GetEquipLegend(DesignLegend.Data.Category.Normal));
        item.SetText("Ready/Name", user._name);
        ItemCharacterCard.Add(item.Require("Ready/CharacterIconPosition"), legend?._characterId ?? user._characterId);

        var gap = Util.RandomSeed() > TogetherSeed ? Util.GetRandom().NextSingle() * LongestGap : 0;
        _partyData.Enqueue(new(item, Math.Min(_partyData.LastOrDefault().InTime + gap, LastArrival)));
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
        _enter();
    }

    /// <param name="InTime">Seconds from the opening of the screen to that player's arrival.</param>
    private readonly record struct PartyData(Node Item, float InTime);
}
