/*
 * Catches popups that play an effect at a chosen moment. Later sets Then to watch for some seconds
 * after opening, so one popup can give several pictures: the random box is still shaking without
 * it and open after 1.4 seconds.
 */
namespace Brimoth.Harness;

public sealed class EffectPopupSamples : IScreenSamples
{
    public IEnumerable<Sample> All =>
    [
        Later(Sample.Open<PopupFxCharacterEnchant>("", popup => popup.InitPopup(Raised(HeroBanner.GetHero()))), 0.5f),
        Later(Sample.Open<PopupFxCharacterGradeUp>("Fighter", popup => popup.InitPopup(Raised(HeroBanner.GetHero()))), 2),
        Later(Sample.Open<PopupFxCharacterGradeUp>("Other", popup => popup.InitPopup(Raised(new() { _designId = 2 }))), 2),
        Sample.Open<PopupFxRandomBoxOpen>("Shaking", OpenBox),
        Later(Sample.Open<PopupFxRandomBoxOpen>("Open", OpenBox), 1.4f),
        Later(Sample.Open<PopupFx_Item_Crafting>("Forging", popup => popup.InitPopupProduction(1)), 0.15f),
        Later(Sample.Open<PopupFx_Item_Crafting>("Treasure", popup => popup.InitPopupTreasure(5)), 1.6f),
        Later(Sample.Open<PopupFX_TownLvUp>("", popup => popup.InitPopup()), 0.8f),
    ];

    /// <summary>
    /// Writes enchant level 3 and grade 4 into the hero it is given, then passes him on to the
    /// popup.
    /// </summary>
    private static Character Raised(Character hero)
    {
        (hero._enchantLevel, hero._grade) = (3, 4);
        return hero;
    }

    private static void OpenBox(PopupFxRandomBoxOpen popup) => popup.InitPopup(new(), new ItemReward(Gems, 300));

    /// <summary>
    /// Replaces any Then that the sample already has.
    /// </summary>
    private static Sample Later(Sample sample, float seconds) => sample with { Then = game => game.Watch(seconds) };
}
