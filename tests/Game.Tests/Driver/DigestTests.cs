using System.IO;
using System.Reflection;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

public class DigestTests
{
    [Fact]
    public void The_first_step_and_object_that_differ_are_named()
    {
        byte[] one = Fight(_ => { });
        byte[] same = Fight(_ => { });
        byte[] other = Fight(hero => hero.LogicPos += new FixVector2(Fix64.FromRaw(1), Fix64.Zero));
        Assert.Null(DigestTrace.FindFirst(Read(one), Read(same), out int compared));
        Assert.Equal(40, compared);
        var difference = DigestTrace.FindFirst(Read(one), Read(other), out _);
        Assert.Equal(31, difference.FrameCount);
        Assert.StartsWith("Hero_Wrenna #2", difference.What);
    }

    public static TheoryData<Type> Buffs => new(typeof(BuffBaseEntity).Assembly.GetTypes().Where(
        static type => type.IsAssignableTo(typeof(BuffBaseEntity)) && !type.IsAbstract));

    /// <summary>Whatever a buff keeps for itself could drift unseen until hit points differ.</summary>
    [Theory]
    [MemberData(nameof(Buffs))]
    public void Every_field_of_a_buff_is_in_its_digest(Type type)
    {
        for (var level = type; level != typeof(object); level = level.BaseType)
        {
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.IsDefined(typeof(AuthoredAttribute)) || field.IsDefined(typeof(NoStateAttribute)) || Another(field.FieldType) is not { } another)
                    continue;
                var buff = (BuffBaseEntity)Activator.CreateInstance(type);
                ulong before = DigestOf(buff);
                field.SetValue(buff, another);
                Assert.True(DigestOf(buff) != before, $"{type.Name}.{field.Name} is in no AddTo, and not marked as without state");
            }
        }
    }

    private static ulong DigestOf(BuffBaseEntity buff)
    {
        var digest = new Digest();
        buff.AddTo(ref digest);
        return digest.Value;
    }

    private static object Another(Type type) =>
        type == typeof(bool) ? true
        : type == typeof(int) ? 77
        : type == typeof(ushort) ? (ushort)77
        : type == typeof(float) ? 7.5f
        : type == typeof(Fix64) ? (Fix64)7.5f
        : type == typeof(FixVector2) ? new FixVector2(7, 7)
        : null;

    private static byte[] Fight(Action<Player> disturb)
    {
        using var battle = new TestBattle(3, []);
        var me = battle.AddHero("Hero_Torvin", Camp.Blue, 300, 300);
        var other = battle.AddHero("Hero_Wrenna", Camp.Red, 500, 300);
        battle.Walk(me, 1, 1);
        battle.Step(30);
        disturb(other);
        battle.Step(10);
        var stream = new MemoryStream();
        BattleDigests.Save(stream);
        return stream.ToArray();
    }

    private static IEnumerable<StepDigest> Read(byte[] trace) => DigestTrace.Read(new MemoryStream(trace));
}
