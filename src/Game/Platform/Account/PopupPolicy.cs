using System.Globalization;

namespace Brimoth;

/// <summary>Asks the player to agree to the rules, once for each version of them. Every button is one agreement.</summary>
public sealed class PopupPolicy : PopupBase
{
    private short _policyVersion;
    private int _agreeCount;
    private int _agreedCount;

    public void InitPopup(short policyVersion)
    {
        _policyVersion = policyVersion;
        var buttons = Node.AllBelow<UIButton>();
        _agreeCount = buttons.Count;
        buttons.ForEach(static button => SetAgreed(button, false));
    }

    public override bool Message(UIButton btn)
    {
        if (!SetAgreed(btn, true) || ++_agreedCount < _agreeCount)
        {
            return true;
        }

        Option.SetOption(Option.OptionType.ServicesPolicy, _policyVersion.ToString(CultureInfo.InvariantCulture));
        AnalyticsIntegration.Instance.LogComplete("policy");
        if (SceneDirector.GetCurScene() is { } scene and ILoginSteps login)
        {
            scene.Invoke(login.StartLogin, 0);
        }

        Close();
        return true;
    }

    /// <summary>False when it was so already: pressing one button twice is no second agreement.</summary>
    private static bool SetAgreed(UIButton button, bool isAgreed)
    {
        var agreement = button.Node.Parent!;
        var isChanged = agreement.Require("On").ActiveSelf != isAgreed;
        agreement.SetOn("", isAgreed);
        return isChanged;
    }
}
