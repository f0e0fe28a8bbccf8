/*
 * Supplies one sample, which opens the preset name popup with null, then types "Boss".
 */
namespace Brimoth.Harness;

public sealed class SkillSamples : IScreenSamples
{
    public IEnumerable<Sample> All =>
    [
        Sample.Open<PopupSkillPreSetNameInput>("", popup => popup.InitPopup(null)) with { Then = game => game.Type("Input", "Boss") },
    ];
}
