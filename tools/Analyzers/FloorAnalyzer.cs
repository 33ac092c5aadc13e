using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Analyzers
{
    /// <summary>
    /// The folders of a project stand on floors, listed in Floors.txt from the ground up. A file may name what stands on its own floor
    /// and below. A member of a class with several files stands where it is written.
    /// </summary>
    [DiagnosticAnalyzer(LanguageNames.CSharp)]
    public sealed class FloorAnalyzer : DiagnosticAnalyzer
    {
        public static readonly DiagnosticDescriptor Rule = new DiagnosticDescriptor(
            "ENG003", "Looks up", "'{0}' stands on a higher floor ({1})", "Design", DiagnosticSeverity.Warning, isEnabledByDefault: true);

        public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

        public override void Initialize(AnalysisContext context)
        {
            context.EnableConcurrentExecution();
            context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
            context.RegisterCompilationStartAction(start =>
            {
                var list = start.Options.AdditionalFiles.FirstOrDefault(static file => file.Path.EndsWith("Floors.txt", StringComparison.Ordinal));
                if (list is null)
                    return;
                string root = list.Path.Substring(0, list.Path.Length - "Floors.txt".Length);
                var floors = list.GetText().Lines.SelectMany(static (line, floor) => line.ToString().Split(' ').Where(static name => name.Length > 0).Select(name => (Folder: name + "/", Floor: floor)))
                    .OrderByDescending(static entry => entry.Folder.Length).ToArray();
                var known = new System.Collections.Concurrent.ConcurrentDictionary<SyntaxTree, int>();
                int Of(SyntaxTree tree) => known.GetOrAdd(tree, file =>
                {
                    string path = file.FilePath.StartsWith(root, StringComparison.Ordinal) ? file.FilePath.Substring(root.Length) : "";
                    return Array.Find(floors, entry => path.StartsWith(entry.Folder, StringComparison.Ordinal)) is { Folder: not null } found ? found.Floor : -1;
                });

                start.RegisterSyntaxNodeAction(c =>
                {
                    int own = Of(c.Node.SyntaxTree);
                    if (own < 0)
                        return;
                    var symbol = c.SemanticModel.GetSymbolInfo(c.Node, c.CancellationToken).Symbol?.OriginalDefinition;
                    if (symbol is null or ILocalSymbol or IParameterSymbol or INamespaceSymbol || symbol.DeclaringSyntaxReferences.Length == 0)
                        return;
                    int floor = symbol.DeclaringSyntaxReferences.Min(part => Of(part.SyntaxTree));
                    if (floor > own)
                        c.ReportDiagnostic(Diagnostic.Create(Rule, c.Node.GetLocation(), symbol.Name, symbol.DeclaringSyntaxReferences[0].SyntaxTree.FilePath.Substring(root.Length)));
                }, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
            });
        }
    }
}
