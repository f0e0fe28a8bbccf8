/*
 * Puts the question in two boxes, then lets the notices go on. Outside the main scene
 * CheckStoreReview does nothing. "Yes" in the first box opens the second, and only "Yes" there
 * records the request and starts it. The first "Yes" leaves NextNotice out, because the second box
 * invokes it after either answer.
 */
namespace Brimoth;

/// <summary>Asks for a store review at the team levels that the configuration lists.</summary>
public sealed partial class MainScene
{
    private const int LikesGameText = 46014;
    private const int ReviewText = 46015;

    public static void CheckStoreReview() => Current?.CheckStoreReviewTeamLevel();

    public void CheckStoreReviewTeamLevel()
    {
        // An entry that is no number becomes level 0 instead of failing the whole list.
        var levels = UtilXml.Split(TableManager.GameConfig("storeReview_teamlevel"))
            .Select(text => int.TryParse(text, out var number) ? number : 0);
        if (!Global.Instance.IsRequestStoreReview() && CUser.GetTeamLevel() is { } level && levels.Contains(level._teamLevel))
        {
            MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, LikesGameText, CallBackRequestStoreReview1);
        }
    }

    public void CallBackRequestStoreReview1(Node obj, UIButton btn)
    {
        if (btn.Node.Name == "Yes")
        {
            MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, ReviewText, CallBackRequestStoreReview2);
        }
        else
        {
            Invoke(NextNotice, 0);
        }

        MsgBox.Instance.Close(obj);
    }

    public void CallBackRequestStoreReview2(Node obj, UIButton btn)
    {
        if (btn.Node.Name == "Yes")
        {
            // Only this stops the question: after a "No", the next check at a listed level asks
            // again.
            Global.Instance.SetRequestStoreReview();
            AOSInAppReview.Request(TableManager.GameConfig("storeReview_aosUrl"));
        }

        MsgBox.Instance.Close(obj);
        Invoke(NextNotice, 0);
    }
}
