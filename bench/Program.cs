// The one place for figures: `bench -- NAME` runs a measure, `list` tells of them, `all` runs them.
// A measure is one file here, and one line in Measures.All.
using Bench;

string name = args.Length > 0 ? args[0] : "list";
if (name == "list")
{
    foreach (var (key, run) in Measures.All)
        Console.WriteLine($"{key,-12}{Measures.PurposeOf(run)}");
    return 0;
}

bool over = false;
foreach (var (key, run) in Measures.All)
{
    if (name != "all" && name != key)
        continue;
    var report = new Report();
    run(report, args[1..]);
    over |= report.AnyOver;
}
if (name != "all" && !Measures.All.ContainsKey(name))
{
    Console.Error.WriteLine($"no measure is called {name}; 'list' names them");
    return 2;
}
return over ? 1 : 0;
