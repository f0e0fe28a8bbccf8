namespace Brimoth;

/// <summary>The results of a search for artifacts. When it opens, a map first shows the way to the chest.</summary>
public sealed class PopupExploreResult : PopupCharacter10GatchaResult
{
    public void InitPopupOpen(GachaResult result)
    {
        Node.SetActive("Intro", true);
        Node.OnClick("Intro", EndAnimation);
        AnimationSequence.Add(Node).PlaySequence("Ani_Popup_ExploreResultOn", _ => EndAnimation());

        void EndAnimation()
        {
            if (Node.Require("Intro").ActiveSelf)
            {
                Node.SetActive("Intro", false);
                InitPopup(result);
            }
        }
    }
}
