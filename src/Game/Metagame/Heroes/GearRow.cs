namespace ZyQ;

/// <summary>All pieces of one kind that a hero can wear. A tap puts one on; what the player lacks leads to the shop.</summary>
public class GearRow : Component
{
    private static readonly Color Lacking = new(0.35f, 0.3f, 0.48f);

    /// <summary>Copied for each piece: a <see cref="Good"/> with a button, the sign "Worn" and the sign "Lock".</summary>
    [Authored] public Good piece;

    [Authored] public Text shownName;

    /// <summary>Of the shop, where the player gets what he lacks.</summary>
    [Authored] public string shopTab = "";

    private readonly List<Good> made = new();
    private Func<int, bool> isOwned;
    private Action<int> wear;
    private int worn;

    public void Show(List<int> pieces, int worn, Func<int, bool> isOwned, Action<int> wear)
    {
        piece.SetActive(false);
        for (int i = made.Count; i < pieces.Count; i++)
        {
            var copy = Scene.Clone(piece.Object, piece.Object.Parent).Get<Good>();
            copy.Get<Button>().Clicked.Add(() => Press(copy));
            made.Add(copy);
        }
        (this.isOwned, this.wear, this.worn) = (isOwned, wear, worn);
        for (int i = 0; i < made.Count; i++)
        {
            made[i].SetActive(i < pieces.Count);
            if (i >= pieces.Count)
                continue;
            int id = pieces[i];
            made[i].Show(id, 1);
            made[i].picture.Color = isOwned(id) ? Color.White : Lacking;
            made[i].Object.Child("Worn").SetActive(id == worn);
            made[i].Object.Child("Lock").SetActive(!isOwned(id));
        }
        Languages.Follow(shownName, GoodInfo.Of(worn != 0 ? worn : pieces[0]).NameId);
    }

    private void Press(Good pressed)
    {
        if (!isOwned(pressed.GoodId))
            // The first piece comes with its hero.
            CalledTab.Open(pressed == made[0] ? "Heroes" : shopTab);
        else if (pressed.GoodId != worn)
            wear(pressed.GoodId);
    }
}
