/*
 * Shows one of two lists, rewards with time and kills, or damage per skill, from records that
 * BattleRecordManager holds, so the open state and the chosen list survive the panel. Init must
 * run first, as it finds the roots that the other methods use. Buttons arrive in Message and lead
 * to ShowRecord, ChangeState or a reset. OnUpdate moves the reward and kill clocks and then
 * refreshes the visible list, guided by the flags the records raise; the reward rows change only
 * through UpdateRewardList.
 */
using System.Globalization;
using State = Brimoth.BattleRecordManager.State;

namespace Brimoth;

/// <summary>The panel of the HUD that shows what the battle pays and which skills deal its damage.</summary>
public sealed class BattleRecord : Component
{
    private const int KillsText = 20052;
    private const int TimeText = 830303;
    private const int FullText = 830304;

    /// <summary>
    /// Keyed by the attribute of a skill; one without an entry gets white.
    /// </summary>
    private static readonly Dictionary<int, Color> _attributeColors = new()
    {
        [1] = Util.GetColor(255, 0, 0),
        [2] = Util.GetColor(0, 163, 255),
        [3] = Util.GetColor(255, 196, 0),
        [4] = Util.GetColor(0, 212, 4),
    };

    /// <summary>
    /// Rows by item id. They are hidden rather than removed, so an item that is earned again after
    /// a reset gets its old row back.
    /// </summary>
    private readonly Dictionary<int, Node> _rewardsPool = [];
    private readonly Dictionary<int, Node> _damagesPool = [];
    private Node _rewardRoot = null!;
    private Node _damageRoot = null!;
    /// <summary>
    /// No real time gives -1, so the first UpdateTime writes the label.
    /// </summary>
    private int _shownMinutes = -1;

    /// <summary>After it was opened or closed.</summary>
    public Action? Toggled { get; set; }

    private static BattleRecordManager Records => BattleRecordManager.Instance;

    public void Init()
    {
        _rewardRoot = Node.Require("RewardList/RewardRoot");
        _damageRoot = Node.Require("RewardList/DamageRoot");
        SceneDirector.BuildButtonMessage(Node, Message);
        // The records outlive the panel. A new panel has no damage rows and no kill label yet, so
        // it raises both flags itself instead of waiting for a change.
        Records._damageRecord._isChangeSlot = Records._killRecord._isUpdate = true;
        ShowRecord(Records._isShow);
    }

    public void ShowRecord(bool isShow)
    {
        Records._isShow = Node.SetActive("RewardList", isShow);
        // Comes after the list is switched on, because UpdateRewardList does nothing while its
        // root is inactive in the hierarchy.
        ChangeState(Records._state);
        Toggled?.Invoke();
    }

    /// <summary>False when it was not open.</summary>
    public bool TryClose()
    {
        var isOpen = Node.Require("RewardList").ActiveInHierarchy;
        if (isOpen)
        {
            ShowRecord(false);
        }

        return isOpen;
    }

    public void ChangeState(State state)
    {
        Records._state = state;
        _rewardRoot.SetActive(state == State.Reward);
        _damageRoot.SetActive(state == State.Damage);
        Node.SetOn("RewardList/RewardInfo", state == State.Reward);
        Node.SetOn("RewardList/DamageInfo", state == State.Damage);
        UpdateRewardList();
    }

    public bool Message(UIButton button)
    {
        switch (button.Node.Name)
        {
            case "RecordBtn":
                ShowRecord(!Records._isShow);
                return true;
            case "Close":
                ShowRecord(false);
                return true;
            case "RewardInfo":
                ChangeState(State.Reward);
                return true;
            case "DamageInfo":
                ChangeState(State.Damage);
                return true;
            // ChangeSlot raises the flag that makes the next visible update rebuild the rows, so
            // nothing is redrawn here. The rewards have no such flag and need the call below.
            case "RecordDelete" when Records._state == State.Damage:
                Records._damageRecord.ChangeSlot();
                return true;
            case "RecordDelete":
                Records._rewardRecord.Clear();
                Records._killRecord.Clear();
                UpdateRewardList();
                return true;
            default:
                return false;
        }
    }

    protected override void OnUpdate()
    {
        // Both clocks run whichever list is shown, and also while the list is closed.
        Records._rewardRecord.AddTime(Time.Delta);
        Records._killRecord.AddTime(Time.Delta);
        if (_rewardRoot.ActiveInHierarchy)
        {
            UpdateTime();
            UpdateKillRecord();
        }
        else if (_damageRoot.ActiveInHierarchy)
        {
            UpdateDamageList();
        }
    }

    // ---- Rewards

    public void UpdateRewardList()
    {
        if (!_rewardRoot.ActiveInHierarchy)
        {
            return;
        }

        var rewards = Records._rewardRecord._rewards;
        var grid = _rewardRoot.Require<UIGrid>("ScrollView/Grid");
        foreach (var itemId in rewards.Keys.Where(itemId => !_rewardsPool.ContainsKey(itemId)))
        {
            var row = _rewardsPool[itemId] = grid.Node.AddChild(_rewardRoot.Require("Prefab_Reward"));
            ItemCard.Add(row.Require("ItemCardPosition"), itemId);
        }

        // After a reset the pool still holds rows whose item is gone from the record; TryGetValue
        // hides these and leaves their count at 0.
        foreach (var (itemId, row) in _rewardsPool)
        {
            row.SetActive(rewards.TryGetValue(itemId, out var count));
            row.SetText("Count", UnitNumberLabel.ConvertUnitText(count));
        }

        grid.Reposition();
        _rewardRoot.SetActive("Empty", rewards.Count == 0);
    }

    private void UpdateTime()
    {
        var record = Records._rewardRecord;
        var time = TimeSpan.FromSeconds(record._time);
        var minutes = Num.ToInt(time.TotalMinutes);
        // Formats the text only when the minute differs from the one shown. At 3,900 seconds that
        // is minute 65, written as 1 hour and 5 minutes.
        if (minutes != _shownMinutes)
        {
            _shownMinutes = minutes;
            var label = _rewardRoot.SetText("TimeLabel", record.IsFull ? Texts.Get(FullText) : Texts.Format(TimeText, time.Hours, time.Minutes));
            label.Color = record.IsFull ? NodeSetters.Lacking : Color.White;
        }
    }

    private void UpdateKillRecord()
    {
        var record = Records._killRecord;
        // Raised by the clock once a second and by a reset; taking it down here keeps the label
        // from being written each frame.
        if (record._isUpdate)
        {
            record._isUpdate = false;
            _rewardRoot.SetText("KillLabel", KillsText, record._killCount);
        }
    }

    // ---- Damage

    private void UpdateDamageList()
    {
        var record = Records._damageRecord;
        // New skills need new rows. FillGrid hands each row to InitDamageRow, which refills the
        // pool; the loop below looks up every skill id there and would throw on a missing one.
        if (record._isChangeSlot)
        {
            _damagesPool.Clear();
            _damageRoot.FillGrid("ScrollView/Grid", _damageRoot.Require("Prefab_Damage"), record._damages,
                (row, line) => InitDamageRow(row, line.SkillId));
        }
        else if (!record._isUpdate)
        {
            return;
        }

        record._isUpdate = record._isChangeSlot = false;
        // Bars are relative to the strongest entry: with sums of 1,200 and 300 they stand at 1 and
        // 0.25. Before any second has been summed the largest is 0, and the check avoids dividing
        // by it.
        var largest = (double)record._maxValue;
        foreach (var (skillId, damage) in record._damages)
        {
            var row = _damagesPool[skillId];
            row.SetText("Count", UnitNumberLabel.ConvertUnitText(damage.ToString(CultureInfo.InvariantCulture)));
            row.Require<UISlider>("Graph/Slider").Value = largest > 0 ? (float)((double)damage / largest) : 0;
        }
    }

    private void InitDamageRow(Node row, int skillId)
    {
        _damagesPool[skillId] = row;
        // The row is pooled in any case, but only an id found in the skill table swaps the normal
        // attack icon for a card and colours the bar.
        if (TableManager.Require<DesignSkill>().GetData(skillId) is { } skill)
        {
            row.SetActive("NormalAttackIcon", false);
            SkillCard.Add(row.Require("SkillCardPosition"), DesignCharacterSkill.Data.Category.Active, skillId, isSubInfo: false).HideLevel();
            row.SetColor("Graph/Slider/Foreground", _attributeColors.GetValueOrDefault(skill._attribute, Color.White));
        }
    }
}
