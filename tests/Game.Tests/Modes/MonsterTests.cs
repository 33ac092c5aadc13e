using ZyQ;

namespace Game.Tests.Modes;

public class MonsterTests : IDisposable
{
    public MonsterTests()
    {
        GameScene.Reset();
        GameContent.Register();
        Assert.True(Content.MountDefault());
    }

    public void Dispose() => GameScene.Reset();

    [Theory]
    [InlineData("Mst_Boar")]
    [InlineData("Mst_Owl")]
    [InlineData("Mst_Troll")]
    [InlineData("Mst_Imp")]
    public void A_monster_is_one_actor_with_its_own_values(string name)
    {
        var actors = new List<WildMonster>();
        Assets.Instantiate(Assets.Load<Template>("Prefab/Player/Mst/" + name)).GetAll(actors);
        Assert.Equal(name, Assert.Single(actors).resId);
    }
}
