/*
 * Shows a tab for each ranked world and keeps the answers in a dictionary by world id. InitPopup
 * stores a call that is already answered and then builds the tabs. Choosing a tab runs
 * SelectWorld, which draws from the dictionary or sends a request whose answer returns through
 * OnRankingCallback. SetRankingList does the drawing, and only for the world in _designWorld, so a
 * late answer can't overwrite another tab.
 */
using System.Globalization;
using RankingRule = Brimoth.WorldRules.RankingRule;

namespace Brimoth;

/// <summary>The rankings, a tab for each ranked world. Each is asked for once while the screen is open.</summary>
public sealed class PopupRanking : PopupBase
{
    private readonly Dictionary<int, Ranking> _worldRankingData = [];

    /// <summary>The world of the selected tab.</summary>
    private DesignWorld.Data? _designWorld;

    /// <summary>A reward of the last season waits.</summary>
    public static bool HasReward => PlayTimeMission.Instance.canReceivePrevBossRankingReward is { CanReceive: true };

    /// <param name="wwwData">The answered call for the world to begin with.</param>
    public void InitPopup(WWWData wwwData)
    {
        // Stored before the tabs exist. _designWorld is still null here, so nothing is drawn yet,
        // but a later SelectWorld for this world finds the entry and sends no second call.
        OnRankingCallback(wwwData);
        InitTabs(RankingCalls.Read(wwwData).WorldId);
        UpdateNew();
        MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.RankingConfirm, 1);
    }

    /// <summary>
    /// Takes the world id as text, the form in which InitTabs names the tabs. An empty text leaves
    /// the selection as it is.
    /// </summary>
    public void SelectWorld(string select)
    {
        if (select.Length == 0)
        {
            return;
        }

        // Set before the request goes out, because SetRankingList compares each answer with it.
        _designWorld = TableManager.Require<DesignWorld>().Require(int.Parse(select, CultureInfo.InvariantCulture));
        if (_worldRankingData.ContainsKey(_designWorld._id))
        {
            SetRankingList(_designWorld._id);
        }
        else
        {
            RequestRankingList(_designWorld._id);
        }
    }

    public void RequestRankingList(int worldId)
    {
        Node.ShowOnly("Body/Waiting");
        // An empty podium keeps the leaders of the previous tab from standing over the waiting
        // view.
        RankingList.ShowPodium(Node.Require("Podium"), []);
        RankingCalls.Send(worldId, OnRankingCallback);
    }

    public void OnRankingCallback(WWWData wwwData)
    {
        // The popup may have been closed while the call ran. An answer that was not applied is not
        // stored either, so choosing the tab again sends a new request.
        if (!this.Alive() || !wwwData.IsApplied)
        {
            return;
        }

        var (worldId, ranking) = RankingCalls.Read(wwwData);
        if (wwwData is WWWGetWorldBossRank)
        {
            // World boss answers also feed the manager, and an open PopupWorld is redrawn from it.
            // The ranking may be null here.
            WorldBossManager.Instance.SetMyRanking(ranking);
            PopupManager.Find<PopupWorld>()?.UpdateView();
        }

        // A missing ranking is stored as an empty one under the requested id, so the tab counts as
        // answered and can be drawn.
        AddRankingData(ranking ?? new() { _worldId = worldId });
        SetRankingList(worldId);
    }

    public void AddRankingData(Ranking rankData) => _worldRankingData[rankData._worldId] = rankData;

    /// <summary>An answer for a tab that the player has left again is only kept.</summary>
    public void SetRankingList(int worldId)
    {
        if (_designWorld?._id != worldId || !_worldRankingData.TryGetValue(worldId, out var ranking))
        {
            return;
        }

        var rule = _designWorld.Rules.Ranking;
        // A record with rank 0 counts as no record: the score becomes "-" and the rank 0, which
        // RankingTexts.Standing turns into the text for unranked players.
        var mine = ranking._myRanking is { _rank: > 0 } record ? record : null;
        var entries = (ranking._rankings ?? []).ConvertAll(entry => ToEntry(rule, entry));

        var body = Node.ShowOnly("Body/Ranking");
        var list = body.Require<RankingList>();
        var ownScore = mine is null ? "-" : RankingTexts.Score(rule, mine);
        list.Show(entries, new(mine?._rank ?? 0, Global.Instance._User._name, ownScore, AddOwnFace));
        list.ScrollToTop();
        body.SetText("MyRankingLabel", RankingTexts.Standing(mine?._rank ?? 0, ranking._totalCount));
        RankingList.ShowPodium(Node.Require("Podium"), entries);
    }

    public override void UpdateNew() => Node.SetActive("RewardButton/New", HasReward);

    /// <summary>
    /// One button with two uses: it claims a waiting reward first, and otherwise lists the rewards
    /// of the selected world. With no world selected it does nothing.
    /// </summary>
    public void OnRewardButton(UIButton btn)
    {
        if (HasReward)
        {
            WebConnector.Add<WWWReceivePrevBossRankingReward>().Send(button: btn);
        }
        else if (_designWorld is not null)
        {
            PopupManager.Open<PopupRankingRewardList>().Init(_designWorld);
        }
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "RewardButton":
                OnRewardButton(btn);
                return true;
            default:
                return false;
        }
    }

    private static RankingList.Entry ToEntry(RankingRule rule, Ranking.Data entry) => new(
        entry._rank,
        entry._userName,
        RankingTexts.Score(rule, entry),
        parent => ItemCharacterCard.Add(parent, PlayerTexts.GetLookId(entry._charId, entry._legendId)),
        IsOwn: entry._userId == Global.Instance._User._id);

    private static void AddOwnFace(Node parent) => ItemCharacterCard.Add(parent, UserSide.PlayerLookId());

    private void InitTabs(int firstWorldId)
    {
        var tabs = Node.Require<TabBar>("TowerSelect/Filter");
        // Worlds whose rule is None get no tab, even if the list names them.
        foreach (var world in TableManager.Require<DesignWorld>()._rankingWorldList.Where(world => world.Rules.Ranking != RankingRule.None))
        {
            tabs.Add($"{world._id}", Texts.Get(world._name));
        }

        // If the first world has no tab, null is passed as the starting tab.
        tabs.Init(SelectWorld, tabs.Node.Child($"{firstWorldId}")?.Name);
    }
}
