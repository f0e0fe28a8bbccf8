using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>A passing banner with the combat power that the player has gained.</summary>
public sealed class PopupBattleStatNotice : PopupCelebration
{
    private const int CaptionText = 818001;

    public void InitPopup(BigInteger point)
    {
        Node.SetText("AniRoot/BattleStatLabel", $"+ {UnitNumberLabel.ConvertUnitText(point.ToString(CultureInfo.InvariantCulture))}");
        CelebrateAndClose(Texts.Get(CaptionText));
    }
}
