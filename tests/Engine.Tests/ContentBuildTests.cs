using ContentCompiler.Building;

namespace Engine.Tests;

/// <summary>The compiler as the build runs it, on small folders of its own.</summary>
public class ContentBuildTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose()
    {
        App.Reset();
        Directory.Delete(folder, recursive: true);
    }

    private const string Picture = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10" data-pivot="0 0" data-border="4 1 4 1"><rect width="20" height="10" fill="#f00"/></svg>""";

    [Theory]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n  - Nothing", 3, "Nothing")]
    [InlineData("templates/A.yaml", "name: A\nchildren:\n  - { use: B }", 3, "'B'")]
    [InlineData("templates/A.yaml", "components:\n  - PolygonCollider: { points: [[0, 0], [4, 0], [1, 1], [0, 4]] }", 2, "convex")]
    [InlineData("templates/A.yaml", "name: A\nchildren:\n  - { use: A }", 3, "uses itself")]
    [InlineData("templates/A.yaml", "name: A\nchildren:\n  - { use: ../B }", 3, "'../B' is no path")]
    [InlineData("templates/A.yaml", "name: A\nchildren: [\nlayer: UI\n", 2, "never ends")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE: { attackEffect: FX_Stel }", 3, "'FX_Stel'")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE: { skillEndUseSkill: Nobody_Knows }", 3, "'Nobody_Knows'")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE\n- BuffDamage: { _config: { effectName: FX_Stel } }", 4, "'FX_Stel'")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE: { actorAnimName: Hero_Nobody_attack }", 3, "'Hero_Nobody_attack'")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE: { atkPower: 0, breakSkillBuff: [Cold] }", 3, "no buff is called 'Cold'")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE: { castType: SelectPosition, castTargetType: Ally }", 3, "say campType: Our")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE\n- BuffOverlapBuff: { _config: { name: Mark }, overlapLayerConfigs: [ { triggerBuff: !ref . } ] }", 4, "which it gives itself")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE: { atkPower: 90 }", 3, "it hits nobody")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE: { atkPower: 0 }\n- BuffStun: { _config: { cancelType: BCT_Duration, duration: 1 } }", 4, "nobody gets this buff")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- CircleCollider\n- SkillAOE: { attackDelayTime: 2 }", 4, "'A' is over before it hits")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- CircleCollider\n- SkillAOE: { castTargetType: Ally }\n- BuffIncreaseHP: { _config: { cancelType: BCT_Duration } }", 5, "say targetType: OurInRange")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE\n- BuffStun: { _config: { targetType: Self, duration: 1 } }", 4, "say cancelType: BCT_Duration")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE\n- BuffDecreaseHP: { _config: { targetType: Self, isExecContinuous: true } }", 4, "say execContinuousInterval")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE\n- BuffNoMove: { _config: { targetType: Self, cancelType: BCT_Duration } }", 4, "it ends before its first step: say duration")]
    [InlineData("templates/Example/A.yaml", "name: A\ncomponents:\n- SkillAOE: { atkPower: 0 }\n- SkillEmmiter: { bulletSkillRes: A }", 4, "'A' launches 'A' again")]
    [InlineData("templates/Example/A.yaml", "name: A\ncomponents:\n- SkillAOE: { duration: 0, skillEndUseSkill: A }", 3, "'A' launches 'A' again")]
    [InlineData("templates/Example/A.yaml", "name: A\ncomponents:\n- SkillAOE: { duration: 0, linkedSkill: A }", 3, "'A' launches 'A' again")]
    [InlineData("templates/Example/A.yaml", "name: A\ncomponents:\n- SkillAOE: { atkPower: 0 }\n- SkillEmmiter: { bulletSkillRes: A, duration: 1, intervalEmmit: 0.3 }", 4, "'A' launches 'A' again")]
    [InlineData("templates/Example/A.yaml", "name: A\ncomponents:\n- SkillAOE\n- BuffUseSkill: { _config: { targetType: Self, skillName: A } }", 4, "'A' launches 'A' again")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- BoxCollider: { offset: [NaN, 0] }", 3, "'NaN' is no number")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- Rows: { table: Heroes }", 3, "GameData has no table 'Heroes'")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- SkillAOE:\n\t  { duration: 1 }", 4, "not of tabs")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- WildMonster: { speed: -90 }", 3, "speed can't be below 0")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- PoolConfig:\n    volume: 80", 4, "volume is a share, from 0 to 1")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- BuffStun: { _config: { hitStunRate: 80 } }", 3, "hitStunRate is a share, from 0 to 1")]
    [InlineData("trees/T.tree", "tree T\n  IsHPLessRetreat hpPercent=30", 2, "hpPercent is a share, from 0 to 1")]
    [InlineData("trees/T.tree", "tree T\n  UseSkillCard skillCardList=[Card_Nobody]", 2, "no template is called 'Card_Nobody'")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- BuffBoneEffect: { _config: { boneName: Haed } }", 3, "no bone is called 'Haed'")]
    [InlineData("templates/A.yaml", "name: A\ncomponents:\n- WildMonster:\n    commonAttackSkills: [A]", 4, "no pool holds 'A', so it never comes")]
    [InlineData("art/A.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\"\nviewBox=\"0 0 1 1\"><rect></svg>", 2, "rect")]
    [InlineData("characters/A.yaml", "prefix: A\nclips:\n  idle: { length: 0 }", 3, "longer")]
    [InlineData("sounds/A.yaml", "voices:\n  - { tone: Bell }", 2, "Bell")]
    [InlineData("sounds/A.yaml", "voices:\n  - { low: { 0: 900, 0.5:4200 } }", 2, "is no time from 0 to 1")]
    [InlineData("portraits/A.yaml", "pictures:\n  P: { character: Nobody }", 2, "Nobody")]
    [InlineData("screens/A.machine", "machine A\n  state S\n    Nothing", 3, "Nothing")]
    [InlineData("screens/A.machine", "machine A\n  state S\n    RunMachine", 3, "no template to run")]
    [InlineData("screens/A.machine", "machine A\n  on Misspelt -> S\n  state S", 2, "nothing sends the event 'Misspelt'")]
    [InlineData("screens/A.machine", "machine A\n  state S\n    GetProperty path=\"Nme\"", 3, "no scripted member 'Nme'")]
    [InlineData("screens/A.machine", "machine A\n  state S\n    GetDataRowCount dataModelName=\"GameData\" dataTableName=\"Heroes\"", 3, "GameData has no table 'Heroes'")]
    [InlineData("scripts/Lua/A.lua", "\uFEFFfunction f()\n  return 1 +\nend", 3, "unexpected symbol near 'end'")]
    [InlineData("scripts/Lua/A.lua", "\eLua", 1, "binary")]
    public void A_mistake_gives_one_line_with_its_place_and_no_pack(string name, string text, int line, string said)
    {
        Write(name, text);
        var build = NewBuild();
        Assert.False(build.Run());
        string error = Assert.Single(build.Errors);
        Assert.StartsWith($"{Path.GetFullPath(Path.Combine(folder, "content", name))}({line}): error: ", error);
        Assert.Contains(said, error);
        Assert.False(File.Exists(Path.Combine(folder, "out", ContentBuild.PackName)));
    }

    [Theory]
    [InlineData("- CircleCollider\n- SkillAOE\n- SkillEmmiter: { bulletSkillRes: A, duration: 0.5, intervalEmmit: 0.4 }")]
    [InlineData("- SkillAOE: { delayTime: 0.3, duration: 0, skillEndUseSkill: A }")]
    [InlineData("- SkillAOE: { atkPower: 0 }")]
    [InlineData("- SkillAOE\n- BuffStun: { _config: { targetType: Self, cancelType: BCT_Duration, duration: 1 } }")]
    public void A_skill_may_follow_itself_later_or_hit_nobody(string components)
    {
        Write("templates/Example/A.yaml", "name: A\ncomponents:\n" + components);
        var build = NewBuild();
        Assert.True(build.Run(), string.Join('\n', build.Errors));
    }

    [Theory]
    [InlineData("art/UI/folder.yaml", "pixels: -1", "pixels lie between 0 and 100")]
    [InlineData("templates/Shot.yaml", "name: Arrow", "its name is that of its file: 'Shot', not 'Arrow'")]
    [InlineData("templates/Shot.yaml", "use: Arrow", "its name is that of its file: 'Shot', not 'Arrow'")]
    [InlineData("art/Fur.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><g data-part="body"><rect width="9" height="9"/></g><g data-part="haed_bs"><rect width="9" height="9"/></g></svg>""", "no character shows a part 'haed'")]
    [InlineData("characters/Bear.yaml", "{ materials: { Body: Fur }, bones: { Hips: { at: [0, 0, 10] } }, slots: { snout: { on: Hips, from: Body } } }", "no sheet has a part 'snout'")]
    [InlineData("templates/Wolf.yaml", "components: [ SkeletonAnimation: { clips: Wolf }, NPC: { resId: Wulf } ]", "its clips begin with the resId of who plays them")]
    [InlineData("templates/Prefab/Bear.yaml", "components: [ SkeletonAnimation: { clips: Wolf }, NPC: { resId: Wolf } ]", "'Wolf' is another one: the resId is the name of the file, 'Bear'")]
    public void What_does_not_fit_the_other_files_is_told_where_it_stands(string name, string text, string said)
    {
        Write("art/UI/Frame.svg", Picture);
        Write("art/Fur.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><g data-part="body"><rect width="9" height="9"/></g></svg>""");
        Write("characters/Wolf.yaml", "prefix: Wolf\nmaterials: { Body: Fur }\nbones: { Hips: { at: [0, 0, 10] } }\nslots: { body: { on: Hips, from: Body } }\nclips: { idle: { length: 1 } }");
        Write("templates/Wolf.yaml", "components: [ SkeletonAnimation: { clips: Wolf }, NPC: { resId: Wolf } ]");
        Write("templates/Arrow.yaml", "layer: Default");
        Write("templates/Pool.yaml", "components:\n- SpawnPool: { _perPrefabPoolOptions: [ { prefab: Shot } ] }");
        Write("templates/Shot.yaml", "layer: Default");
        Assert.True(NewBuild().Run());
        Write(name, text);
        var build = NewBuild();
        Assert.False(build.Run());
        string error = Assert.Single(build.Errors);
        Assert.Contains($"{Path.GetFileName(name)}(1): error: ", error);
        Assert.EndsWith(said, error);
    }

    [Fact]
    public void A_monster_may_look_like_the_one_it_is_built_on()
    {
        Write("art/Fur.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><g data-part="body"><rect width="9" height="9"/></g></svg>""");
        Write("characters/Wolf.yaml", "prefix: Wolf\nmaterials: { Body: Fur }\nbones: { Hips: { at: [0, 0, 10] } }\nslots: { body: { on: Hips, from: Body } }\nclips: { idle: { length: 1 } }");
        Write("templates/Prefab/Wolf.yaml", "components: [ SkeletonAnimation: { clips: Wolf }, NPC: { resId: Wolf } ]");
        Write("templates/Prefab/OldWolf.yaml", "use: Prefab/Wolf\nname: OldWolf\ncomponents: [ NPC: { maxHP: 900 } ]");
        var build = NewBuild();
        Assert.True(build.Run(), string.Join('\n', build.Errors));
        // One whose own look is spoilt has no other fault.
        Write("characters/Bear.yaml", "prefix: Bear\nclips:\n  idle: { length: 0 }");
        Write("templates/Prefab/Bear.yaml", "use: Prefab/Wolf\nname: Bear\ncomponents: [ SkeletonAnimation: { clips: Bear }, NPC: { resId: Bear } ]");
        build = NewBuild();
        Assert.False(build.Run());
        Assert.Contains("longer", Assert.Single(build.Errors), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("variable: mail", "variable: mial", "the machine M has no variable 'mial' for the button 'A'")]
    [InlineData("RowButton: { eventName: GoEvent", "RowButton: { eventName: Go", "the machine M answers no event 'Go' of the button 'A'")]
    [InlineData("SendsEvent: { eventName: GoEvent", "SendsEvent: { eventName: Go", "no machine answers the event 'Go'")]
    [InlineData("DispatchEvent uiEvent=OpenMail vars=[$mail, 0]", "Timer timerEvent=Over\n\n  state T\n    on Over -> S", "the state S doesn't answer the event 'Over'")]
    [InlineData("asks: [HasNewMail]", "asks: [HasMail]", "asks for 'HasMail'")]
    [InlineData("key: B", "key: A", "another button beside it has the key A")]
    [InlineData("uiEvent=OpenMail vars=[$mail, 0]", "uiEvent=Melting", "nobody hears 'Melting'")]
    public void No_button_of_a_page_does_nothing(string right, string wrong, string said)
    {
        string machine = "machine M\n  var mail : int\n  foreign GoEvent\n  on GoEvent -> S\n\n  state S\n    DispatchEvent uiEvent=OpenMail vars=[$mail, 0]";
        string page = """
            components: [ Machine: { def: M } ]
            children:
            - { name: A, components: [ Button, PressedByKey: { key: A }, RowButton: { eventName: GoEvent, variable: mail } ] }
            - { name: B, components: [ Button, PressedByKey: { key: B }, SendsEvent: { eventName: GoEvent }, Dot: { asks: [HasNewMail] } ] }
            """;
        Write("screens/M.machine", machine);
        Write("templates/Page.yaml", page);
        var build = NewBuild();
        Assert.True(build.Run(), string.Join('\n', build.Errors));
        Write("screens/M.machine", machine.Replace(right, wrong, StringComparison.Ordinal));
        Write("templates/Page.yaml", page.Replace(right, wrong, StringComparison.Ordinal));
        build = NewBuild();
        Assert.False(build.Run());
        Assert.Contains(said, Assert.Single(build.Errors), StringComparison.Ordinal);
    }

    /// <summary>Tables share columns under a mark; what is held against templates reads them, too.</summary>
    [Fact]
    public void What_stands_under_a_mark_is_shared()
    {
        var rows = ContentNode.ParseYaml("- &first { A: 1, B: 2 }\n- { B: 3, <<: *first }\n- *first", "T.yaml").Items;
        Assert.Equal(["1 2", "1 3", "1 2"], rows.Select(static row => $"{row.GetInt("A")} {row.GetInt("B")}"));
        Assert.Contains("T.yaml(2): nothing above is marked &A", Assert.Throws<ContentException>(static () => ContentNode.ParseYaml("- 1\n- *A", "T.yaml")).Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("{ prefab: Shot }", "'Shot' needs 'Arrow' (skillEndUseSkill), which only the pool Bob holds")]
    [InlineData("{ prefab: Arrow }", "'Arrow' stands in the pool Bob, too")]
    public void What_heroes_share_stands_in_a_pool_for_all(string anns, string said)
    {
        Write("tables/HeroInfo.yaml", "- ResId: Ann\n- ResId: Bob");
        Write("templates/Arrow.yaml", "components: [ SkillAOE ]");
        Write("templates/Shot.yaml", "components:\n- SkillAOE: { skillEndUseSkill: Arrow }");
        Write("templates/Anns.yaml", $"components:\n- SpawnPool: {{ poolName: Ann, _perPrefabPoolOptions: [ {anns} ] }}");
        Write("templates/Bobs.yaml", "components:\n- SpawnPool: { poolName: Bob, _perPrefabPoolOptions: [ { prefab: Arrow } ] }");
        var build = NewBuild();
        Assert.False(build.Run());
        Assert.Contains(build.Errors, error => error.Contains("Anns.yaml(2): error: " + said, StringComparison.Ordinal));
    }

    [Fact]
    public void What_tables_put_into_a_battle_is_held_by_a_pool()
    {
        Write("tables/DungeonTrapInfo.yaml", "- TrapRes: Arrow");
        Write("templates/Arrow.yaml", "components: [ SkillAOE: { atkPower: 0 } ]");
        var build = NewBuild();
        Assert.False(build.Run());
        Assert.Contains(build.Errors, static error => error.Contains("DungeonTrapInfo.yaml(1): error: no pool holds 'Arrow'", StringComparison.Ordinal));
    }

    [Fact]
    public void A_monster_of_the_abyss_has_its_template_there()
    {
        Write("tables/AbysmDungeonMonsterInfo.yaml", "- Res: Mst_Fox");
        Write("templates/Prefab/Player/Mst/Mst_Fox.yaml", "layer: Default");
        var build = NewBuild();
        Assert.False(build.Run());
        Assert.Contains(build.Errors, static error => error.Contains("AbysmDungeonMonsterInfo.yaml(1,8): error: AbysmDungeonMonsterInfo [0].Res: there is no template Prefab/AbyssDungeon/Mst_Fox", StringComparison.Ordinal));
    }

    /// <summary>One mistake must neither hide others nor pass for several: whoever names what it kept from being made has made none.</summary>
    [Fact]
    public void Mistakes_of_all_kinds_are_told_at_once()
    {
        Write("sounds/S.yaml", "voices:\n  - { tone: Bell }");
        Write("art/P.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 1 1\"><rect></svg>");
        Write("screens/M.machine", "machine M\n  state S\n    Nothing");
        Write("trees/T.tree", "tree T\n  Nothing");
        Write("templates/Spoilt.yaml", "name: [ A");
        Write("templates/Good.yaml", "name: Good\ncomponents:\n- SkillAOE: { clip: S, icon: P, attackEffect: Spoilt }\n- Machine: { def: M }\nchildren: [ { use: Spoilt } ]");
        Write("templates/Skill.yaml", "name: Skill\ncomponents:\n- SkillAOE: { attackEffect: FX_Stel }");
        Write("templates/Other.yaml", "name: Other\ncomponents:\n- SkillAOE: { skillEndUseSkill: Nobody_Knows }");
        var build = NewBuild();
        Assert.False(build.Run());
        Assert.Equal(
            ["M.machine(3)", "Other.yaml(3)", "P.svg(1)", "S.yaml(2)", "Skill.yaml(3)", "Spoilt.yaml(2)", "T.tree(2)"],
            build.Errors.Select(static error => Path.GetFileName(error[..error.IndexOf(": error", StringComparison.Ordinal)])).Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData("templates/A.yaml", "components:\n- SkillAOE: { attackEffect: FX_A, skillEndUseSkill: FX_B, nmae: 1 }\n- Nothing\nchildren:\n- components: [ SkillAOE: { volume: 2 } ]", "2 2 2 3 5")]
    [InlineData("screens/M.machine", "machine M\n  on FINISHED -> T\n  state S\n    Nothing\n    GetProperty path=\"Nme\"\n    SetLabel text=$nobody", "2 6")]
    [InlineData("screens/M.machine", "machine M\n  state S\n    Nothing\n    GetProperty path=\"Nme\"\n    SetLabel txt=1 taget=owner", "3 4 5 5")]
    [InlineData("trees/T.tree", "tree T\n  Sequence\n    Nothing\n    Wait tme=1\n    Neither", "3 4 5")]
    public void All_mistakes_of_one_file_are_told(string name, string text, string lines)
    {
        Write(name, text);
        var build = NewBuild();
        Assert.False(build.Run());
        Assert.Equal(lines, string.Join(' ', build.Errors.Select(static error => error[(error.IndexOf('(', StringComparison.Ordinal) + 1)..error.IndexOf("):", StringComparison.Ordinal)]).Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void What_a_template_brings_along_is_blamed_where_it_stands()
    {
        Write("screens/M.machine", "machine M\n  var mail : int\n  state S");
        Write("templates/Row.yaml", "name: Row\ncomponents:\n- RowButton:\n    variable: mial");
        Write("templates/Page.yaml", "name: Page\ncomponents: [ Machine: { def: M } ]\nchildren:\n- use: Row\n- use: Row\n  components:\n  - RowButton: { variable: male }");
        var build = NewBuild();
        Assert.False(build.Run());
        Assert.Equal(["Page.yaml(7)", "Row.yaml(4)"], build.Errors.Select(static error => Path.GetFileName(error[..error.IndexOf(": error", StringComparison.Ordinal)])));
    }

    [Theory]
    [InlineData("lies: { Nothing: [[120, 300]] }", 8, "no picture is called 'Map/Scenery/Nothing'")]
    [InlineData("skills: [ { skill: Nothing, at: [120, 210] } ]", 8, "no template is called 'Nothing'")]
    public void A_map_is_blamed_in_its_own_lines(string line, int at, string said)
    {
        string content = Path.Combine(FindRepository(), "content");
        foreach (string file in Directory.GetFiles(Path.Combine(content, "art/Map"), "*", SearchOption.AllDirectories).Append(Path.Combine(content, "art/folder.yaml")).Where(File.Exists))
            Write(Path.GetRelativePath(content, file), File.ReadAllText(file));
        Write("maps/Field.map", "template: Field\ngrids: Field\nsize: [120, 120]\nart: Meadow\nedge: T\nmirror: none\n\n" + line + "\ntiles: |\n  ....\n  .P..\n  ....\n  ....\n");
        var build = NewBuild();
        Assert.False(build.Run());
        Assert.Contains(build.Errors, error => error.Contains($"Field.map({at}): error: {said}", StringComparison.Ordinal));
        Assert.DoesNotContain(build.Errors, error => error.Contains("Field.map", StringComparison.Ordinal) && !error.Contains($"Field.map({at})", StringComparison.Ordinal));
    }

    private static string FindRepository()
    {
        string? at = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(at!, "BattleClient.slnx")))
            at = Path.GetDirectoryName(at);
        return at!;
    }

    [Theory]
    [InlineData("clooth: \"#4f8a4a\"", "none of the sheets has a colour 'clooth'")]
    [InlineData("cloth: \"#4f8a4\"", "'#4f8a4' is no colour")]
    public void A_look_colours_only_what_its_sheets_paint(string colour, string said)
    {
        Write("art/_Sheet.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9" style="--cloth: #fff"><g data-part="body"><rect width="9" height="9" fill="var(--cloth-dark)"/></g></svg>""");
        Write("art/Good.look.yaml", "from: [_Sheet]\ncolours: { cloth: \"#4f8a4a\" }");
        Write("art/Bad.look.yaml", $"from: [_Sheet]\ncolours: {{ {colour} }}");
        var build = NewBuild();
        Assert.False(build.Run());
        string error = Assert.Single(build.Errors);
        Assert.Contains("Bad.look.yaml(2): error: " + said, error);
    }

    [Theory]
    [InlineData("SetLabel target=@Panel/Name", "SetLabel target=@Panel/Nme")]
    [InlineData("ButtonClicked child=\"Panel/Name\"", "ButtonClicked target=@Panel child=\"Nme\"")]
    public void A_machine_names_only_objects_that_its_screen_has(string right, string wrong)
    {
        Write("screens/A.machine", $"machine A\n  state S\n    {right}\n    {wrong}");
        Write("templates/A.yaml", "name: A\ncomponents: [ Machine: { def: A } ]\nchildren:\n  - { name: Panel, children: [ { name: Name } ] }");
        var build = NewBuild();
        Assert.False(build.Run());
        Assert.EndsWith("A.machine(4): error: 'A' has no child 'Panel/Nme'", Assert.Single(build.Errors));
    }

    [Fact]
    public void Pictures_sounds_and_texts_arrive_under_their_paths()
    {
        Write("art/UI/Frame.svg", Picture);
        Write("art/folder.yaml", "pixels: 2\nunits: 3");
        Write("sounds/Ui/Click.yaml", "voices: [{ tone: Sine, length: 0.25 }]");
        Write("scripts/Lua/Main.lua", "print(1)");
        Assert.True(NewBuild().Run());

        _ = new HeadlessHost();
        var pack = ContentPack.Open(Path.Combine(folder, "out", ContentBuild.PackName))!;
        Assets.Mount(pack);
        try
        {
            var sprite = Assets.Load<Sprite>("UI/Frame")!;
            Assert.Equal((60f, 30f, 40, 20), (sprite.Size.X, sprite.Size.Y, sprite.Texture.Width, sprite.Texture.Height));
            Assert.Equal((12f, 3f, 12f, 3f), sprite.Border);
            Assert.Equal(0, sprite.Pivot.X);
            Assert.Equal(0.25f, Assets.Load<AudioClip>("Ui/Click")!.Length, 0.001f);
            Assert.Equal("print(1)", Assets.Load<TextAsset>("Lua/Main.lua")!.Text);
            Assert.False(Assets.ReadRaw("page", sprite.Texture.Page).IsEmpty);
        }
        finally
        {
            Assets.Unmount(pack);
        }
    }

    [Fact]
    public void Nothing_is_done_again_until_a_file_changes()
    {
        Write("art/UI/Frame.svg", Picture);
        Assert.True(NewBuild().Run());
        string pack = Path.Combine(folder, "out", ContentBuild.PackName);
        var made = File.GetLastWriteTimeUtc(pack);
        Assert.True(NewBuild().Run());
        Assert.Equal(made, File.GetLastWriteTimeUtc(pack));

        Write("scripts/A.lua", "x = 1");
        Assert.True(NewBuild().Run());
        Assert.True(ContentPack.Open(pack)!.Contains("text", "A.lua"));
        File.Delete(Path.Combine(folder, "content", "scripts/A.lua"));
        Assert.True(NewBuild().Run());
        Assert.False(ContentPack.Open(pack)!.Contains("text", "A.lua"));
    }

    /// <summary>The game's own content, edited from what much is made of to what nothing is: no later build makes good what an earlier one left.</summary>
    [Fact]
    public void Edits_give_what_a_clean_build_gives()
    {
        string repository = FindRepository();
        string from = Path.Combine(repository, "content");
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, "content", Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Build("out");
        Edit("art/Map/Meadow/Rock1a.svg", "</svg>", "<rect width=\"3\" height=\"3\" fill=\"#f00\"/></svg>");
        Edit("characters/_rigs/Biped.yaml", "length: 0.", "length: 1.");
        Build("out");
        Edit("maps/Example.map", ".P,,", ".P..");
        Edit("templates/Prefab/Player/Mst/_Mst.yaml", "maxSpeed: 90", "maxSpeed: 95");
        Edit("sounds/Example/Coin.yaml", "volume: 0.", "volume: 0.0");
        File.Delete(Path.Combine(folder, "content/templates/Example/Signpost.yaml"));
        Write("scripts/Fresh.lua", "x = 1");
        Build("out");
        Edit("tables/HeroInfo.yaml", "Attack: ", "Attack: 1");
        Build("out");
        Edit("texts/heroes.txt", "| Torvin", "| Torwin");
        Build("out");
        Build("clean");
        Assert.True(File.ReadAllBytes(Path.Combine(folder, "clean", ContentBuild.PackName)).AsSpan().SequenceEqual(File.ReadAllBytes(Path.Combine(folder, "out", ContentBuild.PackName))));

        void Edit(string name, string right, string other)
        {
            string text = File.ReadAllText(Path.Combine(folder, "content", name));
            int at = text.IndexOf(right, StringComparison.Ordinal);
            Assert.True(at >= 0, name);
            Write(name, text[..at] + other + text[(at + right.Length)..]);
        }

        void Build(string output)
        {
            var build = new ContentBuild(Path.Combine(folder, "content"), Path.Combine(folder, output), Path.Combine(repository, "artifacts/cache"));
            Assert.True(build.Run(), string.Join('\n', build.Errors));
        }
    }

    private ContentBuild NewBuild() => new(Path.Combine(folder, "content"), Path.Combine(folder, "out"), Path.Combine(folder, "cache"));

    private void Write(string name, string text)
    {
        string file = Path.Combine(folder, "content", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
