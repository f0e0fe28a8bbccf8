/*
 * Puts shared card parts on a page of their own, away from the popups that use them: the two
 * lists, and the hero's figure with his info panel. Each sample calls AddPage first and then adds
 * its parts to the node it returns.
 */
namespace Brimoth.Harness;

public sealed class CardListSamples : IScreenSamples
{
    private const string TopBar = "Prefab_TopUI";

    public IEnumerable<Sample> All =>
    [
        new("Lists", game =>
        {
            var page = AddPage();
            CharacterList.Add(page, null, targetIdx: 0, isShowSelect: true, isInfoBtn: false).Node.Position = new(0, 290, 0);
            ItemList.Add(page, null).Node.Position = new(0, -290, 0);
            // The list has to settle before its first card is selected in the next step.
            game.Settle();
            page.GetBelow<CharacterList>()!.FirstSelect();
        })
        {
            Unchecked = [TopBar, "Globalmenu"],
        },
        new("HeroInfo", game =>
        {
            var page = AddPage();
            // The hero comes from the current party, so the account needs a battle character in
            // it.
            var hero = PartyManager.Instance.GetCurrentPartyBattleCharacter()!;
            ObjectSpine.Add(page, hero, page.GetBelow<UISprite>(), "idle").SetScaleSquare(320);
            var info = page.AddTemplate("Prefab/Object/", "Prefab_CharacterInfo").Require<CompCharacterInfo>();
            info.Node.Position = new(0, -160, 0);
            info.Init();
            info.UpdateInfo(hero);
            game.Press("Detail/1");
        })
        {
            Unchecked = [TopBar, "Globalmenu", "Prefab_CharacterInfo"],
        },
    ];

    /// <summary>A plain page that covers the main scene.</summary>
    public static Node AddPage() => SceneDirector.GetCurScene()!._root.AddChild(Template.Parse("page.xml", """
        <Panel depth="4000"><Sprite name="Ground" image="white" size="720 1280" color="Slate" hit=""/></Panel>
        """u8.ToArray()).Build());
}
