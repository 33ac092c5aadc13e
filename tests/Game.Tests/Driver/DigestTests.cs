/*
 * Checks that battle digests show where two runs part and leave no state out. One test plays the
 * same short fight several times and compares the saved traces. The others create each concrete
 * buff, skill and altar by reflection, change one field at a time and demand that the digest moves
 * with it. AssertCounted does this for both, with DigestOf to take the digest and Another to
 * supply a differing value.
 */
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
        // One raw unit is the smallest step a Fix64 can take, so even the least drift has to show.
        byte[] other = Fight(hero => hero.LogicPos += new FixVector2(Fix64.FromRaw(1), Fix64.Zero));
        Assert.Null(DigestTrace.FindFirst(Read(one), Read(same), out int compared));
        Assert.Equal(40, compared);
        var difference = DigestTrace.FindFirst(Read(one), Read(other), out _);
        // The hero is moved after step 30, so step 31 is the first whose digest can differ.
        Assert.Equal(31, difference.FrameCount);
        Assert.StartsWith("Hero_Wrenna #2", difference.What);
    }

    public static TheoryData<Type> Buffs => new(KindsOf(typeof(BuffBaseEntity)));

    public static TheoryData<Type> SkillsAndAltars => new(KindsOf(typeof(SkillBase)).Concat(KindsOf(typeof(AltarBase))));

    /// <summary>Whatever a buff keeps for itself could drift unseen until hit points differ.</summary>
    [Theory]
    [MemberData(nameof(Buffs))]
    public void Every_field_of_a_buff_is_in_its_digest(Type type)
    {
        // AssertCounted sees only the fields a level declares itself, so the walk climbs to reach
        // private fields of the base classes too.
        for (var level = type; level != typeof(object); level = level.BaseType)
            AssertCounted(level, Activator.CreateInstance(type));
    }

    /// <summary>Their common bases hold much that is only seen, so that is theirs to choose.</summary>
    [Theory]
    [MemberData(nameof(SkillsAndAltars))]
    public void Every_field_that_is_a_kinds_own_is_in_its_digest(Type type)
    {
        using var battle = new TestBattle(3, []);
        var made = new SceneObject("made").Add(type);
        for (var level = type; level != typeof(SkillBase) && level != typeof(AnimActorBase); level = level.BaseType)
            AssertCounted(level, made);
    }

    private static IEnumerable<Type> KindsOf(Type root) => root.Assembly.GetTypes().Where(type => type.IsAssignableTo(root) && !type.IsAbstract);

    private static void AssertCounted(Type level, object made)
    {
        foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        {
            object former = field.GetValue(made);
            // Passed over are readonly fields, those marked as authored or without state, and
            // those whose type Another has no value for.
            if (field.IsInitOnly || field.IsDefined(typeof(AuthoredAttribute)) || field.IsDefined(typeof(NoStateAttribute)) || Another(field.FieldType, former) is not { } another)
                continue;
            ulong before = DigestOf(made);
            field.SetValue(made, another);
            Assert.True(DigestOf(made) != before, $"{level.Name}.{field.Name} is in no AddTo: two clients may differ in it, and nobody notices. If nothing hangs on it, mark it [NoState]");
            // The former value goes back so that the next field is tested alone.
            field.SetValue(made, former);
        }
    }

    private static ulong DigestOf(object made)
    {
        var digest = new Digest();
        if (made is BuffBaseEntity buff)
            buff.AddTo(ref digest);
        else
            ((ActorBase)made).AddTo(ref digest);
        return digest.Value;
    }

    /// <summary>
    /// Null means that the type isn't covered. Only bool looks at the former value; the rest are
    /// fixed, so a fresh object must not already hold them: an int that began at 77 would leave the
    /// digest as it was and fail.
    /// </summary>
    private static object Another(Type type, object former) =>
        type == typeof(bool) ? !(bool)former
        : type == typeof(int) ? 77
        : type == typeof(ushort) ? (ushort)77
        : type == typeof(float) ? 7.5f
        : type == typeof(string) ? "another"
        : type == typeof(Fix64) ? (Fix64)7.5f
        : type == typeof(Vec2) ? new Vec2(7, 7)
        : type == typeof(FixVector2) ? new FixVector2(7, 7)
        : type.IsEnum ? Enum.ToObject(type, 77)
        : null;

    /// <summary>
    /// The setup is the same in each call, so only disturb can make two traces differ. It runs
    /// between the 30th and 31st of 40 steps.
    /// </summary>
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
