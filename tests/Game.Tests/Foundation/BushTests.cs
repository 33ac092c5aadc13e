/*
 * Places one bush on a TestBattle and checks who is hidden in it as the battle steps. The
 * constructor builds the bush below a map object and then starts GrassManager, through which the
 * bush is found later. Hiding is worked out during steps, so a test changes positions or health,
 * steps the battle and then reads the flags.
 */
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Foundation;

public sealed class BushTests : IDisposable
{
    private readonly TestBattle battle = new();
    private readonly Grass bush;

    public BushTests()
    {
        var map = new SceneObject("Map");
        var go = new SceneObject("Bush");
        go.SetParent(map);
        go.Transform.Position = new Vec3(300, 300);
        // Centred on (300, 300), the bush reaches from 270 to 330 on both axes.
        go.Add<BoxCollider>().Size = new Vec2(60, 60);
        var picture = go.Add<SpriteRenderer>();
        bush = go.Add<Grass>();
        bush.spriteRenderer = picture;
        map.Add<GrassManager>().Init();
    }

    public void Dispose() => battle.Dispose();

    private Player Hero(Camp camp, float x, float y)
    {
        var hero = battle.AddHero("Hero_Torvin", camp, x, y);
        hero.grassRange = new Vec2(20, 20);
        return hero;
    }

    [Fact]
    public void A_bush_hides_its_guests_until_an_enemy_touches_it()
    {
        var first = Hero(Camp.Blue, 300, 300);
        var friend = Hero(Camp.Blue, 320, 310);
        var enemy = Hero(Camp.Red, 450, 300);
        battle.Step(2);
        Assert.True(first.IsHideInGrass && friend.IsHideInGrass);
        Assert.False(enemy.IsHideInGrass);

        // His centre is 5 units past the edge at 330, but his own grass range reaches in, and that
        // is enough to uncover both guests.
        enemy.LogicPos = new FixVector2(335, 300);
        battle.Step(1);
        Assert.False(first.IsHideInGrass || friend.IsHideInGrass);
        Assert.Equal(1 << (int)Camp.Blue | 1 << (int)Camp.Red, bush.hideCampBitFlag);
    }

    [Fact]
    public void A_blow_from_the_bush_gives_its_guest_away_for_two_seconds()
    {
        var guest = Hero(Camp.Blue, 300, 300);
        var enemy = Hero(Camp.Red, 450, 300);
        battle.Step(2);
        // Hitting the bush itself does not give the guest away; hitting an enemy does.
        bush.DecreaseHP(guest, 1, AttackType.Skill);
        battle.Step(1);
        Assert.True(guest.IsHideInGrass);
        enemy.DecreaseHP(guest, 1, AttackType.Skill);
        // At 15 steps a second, two seconds are 30 steps: after 29 he can still be found, after 32
        // no longer.
        battle.Step(29);
        Assert.True(guest.CanBeSearched);
        battle.Step(3);
        Assert.False(guest.CanBeSearched);
    }

    [Fact]
    public void A_broken_bush_hides_nobody_and_grows_back()
    {
        var hero = Hero(Camp.Blue, 300, 300);
        bush.CurHP = 0;
        battle.Step(1);
        Assert.False(hero.IsHideInGrass);
        // A lookup by position still finds the broken bush, while the search for the closest one
        // passes over it until it has grown back.
        Assert.Same(bush, GrassManager.Ins.GetGrassByPos(new Vec2(300, 300)));
        Assert.Null(GrassManager.Ins.GetClosetGrassInRange(new FixVector2(290, 300), (Fix64)90));

        battle.Step(DataManager.Constant.Fr_ThickRebirth * 15 + 3);
        Assert.True(bush.IsAlive && hero.IsHideInGrass);
        Assert.Same(bush, GrassManager.Ins.GetClosetGrassInRange(new FixVector2(290, 300), (Fix64)90));
    }
}
