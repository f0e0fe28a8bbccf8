namespace Brimoth;

/// <summary>What the buttons of both kinds of banner have in common.</summary>
public static class BannerButton
{
    private const int ClearStageFirstText = 402003;

    /// <summary>The first record is the Korean one where there are two. Null without any.</summary>
    public static T? Choose<T>(List<T> buttons) where T : class =>
        buttons.ElementAtOrDefault(buttons.Count > 1 && Option.GetLanguage() != SupportLanguage.Language.Korean ? 1 : 0);

    /// <summary>False, with a toast, while the banner's stage is not cleared. A stage that the table lacks bars nothing.</summary>
    public static bool CheckOpenStage(int stageId)
    {
        if (TableManager.Require<DesignStage>().GetData(stageId) is { } stage && !StageManager.Instance.IsClear(stage._worldId, stage._stage))
        {
            InstanceMsg.AddMsg(Texts.Format(ClearStageFirstText, stage._id));
            return false;
        }

        return true;
    }
}
