using System;
using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers
{
    /// <summary>
    /// The folders of a project stand on floors, drawn in Floors.txt as a house is: the ground below. A file may name what stands on its own floor
    /// and below. What it needs from above it declares as a partial member, and a file up there fills that in.
    /// </summary>
    [DiagnosticAnalyzer(LanguageNames.CSharp)]
    public sealed class FloorAnalyzer : DiagnosticAnalyzer
    {
        public static readonly DiagnosticDescriptor Rule = new DiagnosticDescriptor(
            "ENG003", "Looks up", "'{0}' stands on a higher floor ({1})", "Design", DiagnosticSeverity.Warning, isEnabledByDefault: true);

        public static readonly DiagnosticDescriptor Homeless = new DiagnosticDescriptor(
            "ENG004", "Stands on no floor", "'{0}' lies in no folder that Floors.txt knows", "Design", DiagnosticSeverity.Warning, isEnabledByDefault: true);

        private const string List = "Floors.txt";

        public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule, Homeless);

        public override void Initialize(AnalysisContext context)
        {
            context.EnableConcurrentExecution();
            context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
            context.RegisterCompilationStartAction(static start =>
            {
                if (start.Options.AdditionalFiles.FirstOrDefault(static file => Path.GetFileName(file.Path) == List) is { } list)
                    new House(list).Watch(start);
            });
        }

        private sealed class House
        {
            private readonly string root;
            private readonly (string Folder, int Floor)[] floors;
            private readonly ConcurrentDictionary<SyntaxTree, int> known = new ConcurrentDictionary<SyntaxTree, int>();

            public House(AdditionalText list)
            {
                root = list.Path.Substring(0, list.Path.Length - List.Length);
                // A folder inside another one may stand elsewhere.
                floors = list.GetText().Lines.Reverse()
                    .SelectMany(static (line, floor) => line.ToString().Split(new[] { ' ' }, StringSplitOptions.RemoveEmptyEntries).Select(name => (name + "/", floor)))
                    .OrderByDescending(static entry => entry.Item1.Length).ToArray();
            }

            public void Watch(CompilationStartAnalysisContext start)
            {
                start.RegisterSyntaxNodeAction(LookAt, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
                start.RegisterSyntaxTreeAction(c =>
                {
                    if (FloorOf(c.Tree) < 0 && c.Tree.FilePath.StartsWith(root, StringComparison.Ordinal))
                        c.ReportDiagnostic(Diagnostic.Create(Homeless, c.Tree.GetRoot(c.CancellationToken).GetFirstToken().GetLocation(), PlaceOf(c.Tree)));
                });
            }

            private void LookAt(SyntaxNodeAnalysisContext c)
            {
                int own = FloorOf(c.Node.SyntaxTree);
                if (own < 0)
                    return;
                var symbol = c.SemanticModel.GetSymbolInfo(c.Node, c.CancellationToken).Symbol?.OriginalDefinition;
                if (symbol is null || symbol is ILocalSymbol || symbol is IParameterSymbol || symbol is INamespaceSymbol || symbol.DeclaringSyntaxReferences.Length == 0)
                    return;
                // A class with several files begins on the lowest of them.
                var lowest = symbol.DeclaringSyntaxReferences.Select(static part => part.SyntaxTree).OrderBy(FloorOf).First();
                if (FloorOf(lowest) > own)
                    c.ReportDiagnostic(Diagnostic.Create(Rule, c.Node.GetLocation(), symbol.Name, PlaceOf(lowest)));
            }

            /// <summary>Below 0 for what is generated, or lies elsewhere.</summary>
            private int FloorOf(SyntaxTree tree) => known.GetOrAdd(tree, file =>
            {
                string place = PlaceOf(file);
                int found = Array.FindIndex(floors, entry => place.StartsWith(entry.Folder, StringComparison.Ordinal));
                return found < 0 ? -1 : floors[found].Floor;
            });

            private string PlaceOf(SyntaxTree file) =>
                (file.FilePath.StartsWith(root, StringComparison.Ordinal) ? file.FilePath.Substring(root.Length) : file.FilePath).Replace('\\', '/');
        }
    }
}
