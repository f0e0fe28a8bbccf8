/*
 * Shows one characteristic and sends the request to learn or raise it. InitPopup creates the card,
 * whose Row tells the other methods which characteristic is meant, so it has to run first. The
 * level is read from CharacteristicManager at each use, not stored here; after a purchase, Ack
 * redraws from it and plays the effect.
 */
using AckState = Brimoth.CharacterViewCharacteristic.AckState;

namespace Brimoth;

/// <summary>One characteristic: its effect now and next, what that needs, and the button to learn or raise it.</summary>
public sealed class PopupCharacter_CharacteristicDetailInfo : PopupBase
{
    private const int NeedLevelText = 20363;

    private CharacteristicCard _card = null!;

    private static CharacteristicManager Owned => CharacteristicManager.Instance;

    private int Level => Owned.GetCharacteristicLevel(_card.Row.id);

    public void InitPopup(int characteristicId)
    {
        _card = CharacteristicCard.Add(Node.Require("CharacteristicCardPosition"), characteristicId);
        _card.Node.SetActive("Caption", false);
        // The card serves only as a picture here, so it must not take touches.
        _card.Node.Require<Collider>().Enabled = false;
        Node.SetText("CharacteristicInfo/Name", _card.Row.name);
        Node.Require<PriceButton>("Buttons/LearnBtn").OnPay(Request);
        Node.Require<PriceButton>("Buttons/LvUpBtn").OnPayHeld(Request);
        UpdateView();
    }

    public void UpdateView()
    {
        var levels = TableManager.Require<DesignCharacteristicLevel>();
        var (current, next) = (levels.GetData(_card.Row.levelUpType, Level), levels.GetData(_card.Row.levelUpType, Level + 1));
        _card.UpdateInfo();
        Node.SetText("CharacteristicInfo/LV", CharacteristicCard.LevelText, Level);
        // The gauge compares the level with the number of level rows: level 3 of 10 rows fills
        // three tenths.
        Node.SetGauge("CharacteristicInfo/Gauge", Level, levels.Count(_card.Row.levelUpType));

        var bonuses = Node.Require<BonusLines>("CharacteristicDescription");
        // Without a row for the current level, as before learning, the next level's bonuses stand
        // alone; otherwise both are passed for comparison.
        if (current is null)
        {
            bonuses.Show(next?._contentsFunctionData ?? []);
        }
        else
        {
            bonuses.Show(current._contentsFunctionData, next?._contentsFunctionData);
        }

        ShowNextLevel(next);
    }

    public void Ack(AckState state)
    {
        UpdateView();
        AnchoredEffect.Play(
            Node.Require("EffectPosition"), state == AckState.Get ? "Prefab_CharacteristicGetEffect" : "Prefab_CharacteristicLvUPEffect");
    }

    /// <summary>
    /// A missing next level is looked up as id 0. When no characteristic is found, the text is
    /// empty.
    /// </summary>
    private static string DescribeCondition(DesignCharacteristicLevel.Data? level) =>
        TableManager.Require<DesignCharacteristic>().GetData(level?.needCharacteristicType ?? 0) is { } needed
            ? Texts.Format(NeedLevelText, Texts.Get(needed.name), level!.needCharacteristicLevel)
            : "";

    private void ShowNextLevel(DesignCharacteristicLevel.Data? next)
    {
        // Open means that the row exists and its prerequisite is met; whether the player can pay
        // is not tested here.
        var isOpen = CharacteristicRules.FindOpenLevel(_card.Row.id, Level + 1, Owned.GetCharacteristicLevel) is not null;
        Node.SetText("LvCondition", DescribeCondition(next)).Color = isOpen ? Color.White : NodeSetters.Lacking;

        var button = Node.ShowOnly(Level == 0 ? "Buttons/LearnBtn" : "Buttons/LvUpBtn").Require<PriceButton>();
        // The order matters: at the highest level isOpen is false too, so a missing row must be
        // handled before the barred case.
        if (next is null)
        {
            button.ShowMax();
        }
        else if (isOpen)
        {
            button.Show(next._needItem);
        }
        else
        {
            button.ShowBarred(next._needItem);
        }
    }

    /// <summary>
    /// Sends the level to reach, not the current one: 1 for a characteristic that is not learned
    /// yet.
    /// </summary>
    private void Request(UIButton button) =>
        WebConnector.Add<WWWLevelUpCharacteristic>().Send(req => (req._designId, req._level) = (_card.Row.id, Level + 1), button);
}
