namespace ZyQ;

/// <summary>
/// On whatever wears the colour of a side. Blue is the own side and red the other one: who fights for Red sees the two
/// exchanged, as he sees the map turned round.
/// </summary>
public class SideLook : Component
{
    private static readonly List<SideLook> live = new();

    /// <summary>What the same thing looks like on the other side.</summary>
    [Authored] public Sprite picture, ruin;

    [Authored] public Color tint = Color.White;
    [Authored] public Texture dress;

    private bool isExchanged;

    public static void ExchangeAll()
    {
        foreach (var look in live)
            look.Exchange();
    }

    protected override void OnActivated()
    {
        live.Add(this);
        if (GameLogicProcess.isMirror)
            Exchange();
    }

    protected override void OnDeactivated() => live.Remove(this);

    private void Exchange()
    {
        if (isExchanged)
            return;
        isExchanged = true;
        if (picture.Alive() is not null && Get<SpriteRenderer>().Alive() is { } shown)
            (shown.Sprite, shown.Color) = (picture, tint);
        if (ruin.Alive() is not null && Get<TowerBase>().Alive() is { } building)
            building.ruin = ruin;
        if (dress.Alive() is not null && Get<SkeletonAnimation>().Alive() is { } body)
            Dress(body);
    }

    private void Dress(SkeletonAnimation body)
    {
        var own = body.BaseMaterials[0];
        var worn = own.Copy();
        worn.SetTexture(Material.MainTexture, dress);
        body.Replace(own, worn);
    }
}
