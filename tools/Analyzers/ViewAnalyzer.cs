using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Analyzers
{
    /// <summary>
    /// Files named *.View.cs draw a battle that every client computes for himself, and those named *.Pacing.cs say when he does. What they
    /// change or draw from its chance on one of them, the others never hear of: neither in a line of their own, nor by calling what does it.
    /// </summary>
    [DiagnosticAnalyzer(LanguageNames.CSharp)]
    public sealed class ViewAnalyzer : DiagnosticAnalyzer
    {
        public static readonly DiagnosticDescriptor Rule = new DiagnosticDescriptor(
            "ENG002",
            "Drawing code changes the battle",
            "A View or Pacing file may not {0} '{1}', which belongs to the battle",
            "Reliability",
            DiagnosticSeverity.Warning,
            isEnabledByDefault: true);

        public static readonly DiagnosticDescriptor CallRule = new DiagnosticDescriptor(
            "ENG005",
            "Drawing code calls what changes the battle",
            "A View or Pacing file may not call '{0}': it changes the battle by '{1}'",
            "Reliability",
            DiagnosticSeverity.Warning,
            isEnabledByDefault: true,
            customTags: WellKnownDiagnosticTags.CompilationEnd);

        private const string View = ".View.cs";

        /// <summary>Decides when, not what: each client does so for itself.</summary>
        private const string Pacing = ".Pacing.cs";

        private static readonly string[] battle = { "Actors", "BattleDriver", "Foundation", "Modes", "Skills", "World" };

        /// <summary>What runs a battle, tells of it and lends it objects. Who draws needs all three: he listens, asks for effects, and ends the round.</summary>
        private static readonly string[] service = { "BattleDriver", "Events", "Pools", "Resources" };

        /// <summary>Here each client has a world of its own.</summary>
        private static readonly string[] town = { "Lobby", "Town" };

        /// <summary>What changes a list, a set or a queue.</summary>
        private static readonly ImmutableHashSet<string> changes = ImmutableHashSet.Create(
            "Add", "AddRange", "Clear", "Dequeue", "Enqueue", "Insert", "Pop", "Push", "Remove", "RemoveAll", "RemoveAt", "Reverse", "Sort", "TryAdd");

        public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule, CallRule);

        public override void Initialize(AnalysisContext context)
        {
            context.EnableConcurrentExecution();
            context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
            context.RegisterCompilationStartAction(static start =>
            {
                var methods = new ConcurrentDictionary<ISymbol, Method>(SymbolEqualityComparer.Default);
                start.RegisterOperationAction(c => LookAt(c, methods.GetOrAdd(c.ContainingSymbol, _ => new Method(c.Operation.Syntax.SyntaxTree.FilePath))),
                    OperationKind.SimpleAssignment, OperationKind.CompoundAssignment, OperationKind.CoalesceAssignment, OperationKind.DeconstructionAssignment,
                    OperationKind.Increment, OperationKind.Decrement, OperationKind.Argument, OperationKind.Invocation);
                start.RegisterCompilationEndAction(c => CheckCalls(c, methods));
            });
        }

        private static void LookAt(OperationAnalysisContext context, Method method)
        {
            foreach (var member in Changed(context.Operation))
            {
                if (!method.IsWatched)
                    method.Changes.Enqueue(member);
                else if (method.Draws ? IsOfBattle(member) : IsState(member))
                    context.ReportDiagnostic(Diagnostic.Create(Rule, context.Operation.Syntax.GetLocation(), member is IMethodSymbol && IsChance(member) ? "draw from" : "change", NameOf(member)));
            }
            if (context.Operation is IInvocationOperation call && IsOfGame(call.TargetMethod))
                method.Calls.Enqueue((call.Syntax, call.TargetMethod.OriginalDefinition));
        }

        private static void CheckCalls(CompilationAnalysisContext context, ConcurrentDictionary<ISymbol, Method> methods)
        {
            foreach (var caller in methods.Values.Where(static method => method.IsWatched))
            {
                foreach (var (place, callee) in caller.Calls)
                {
                    // Pacing starts whole battles, so the call behind its own is none of its business.
                    if (ChangedBy(callee, caller.Draws ? 2 : 1) is { } member)
                        context.ReportDiagnostic(Diagnostic.Create(CallRule, place.GetLocation(), NameOf(callee), NameOf(member)));
                }
            }

            ISymbol ChangedBy(IMethodSymbol callee, int reach) =>
                reach == 0 || !methods.TryGetValue(callee.PartialImplementationPart ?? callee, out var method) || method.IsWatched ? null
                : method.Changes.FirstOrDefault(IsState) ?? method.Calls.Select(next => ChangedBy(next.Callee, reach - 1)).FirstOrDefault(static member => !(member is null));
        }

        /// <summary>What an operation changes, or whose chance it draws.</summary>
        private static IEnumerable<ISymbol> Changed(IOperation operation) => operation switch
        {
            IAssignmentOperation assignment => Kept(assignment.Target),
            IIncrementOrDecrementOperation step => Kept(step.Target),
            IArgumentOperation { Parameter: { RefKind: RefKind.Ref or RefKind.Out } } argument => Kept(argument.Value),
            IInvocationOperation call when IsChance(call.TargetMethod) => new[] { call.TargetMethod },
            IInvocationOperation call when changes.Contains(call.TargetMethod.Name) && !IsOfGame(call.TargetMethod) => Kept(call.Instance),
            _ => Array.Empty<ISymbol>(),
        };

        /// <summary>What keeps the change; none when it is a copy, or an object that is only being made.</summary>
        private static IEnumerable<ISymbol> Kept(IOperation target)
        {
            if (target is ITupleOperation tuple)
                return tuple.Elements.SelectMany(Kept);
            while (true)
            {
                if (target is IArrayElementReferenceOperation element)
                    target = element.ArrayReference;
                else if (target is IPropertyReferenceOperation { Property: { IsIndexer: true } indexer } entry && !IsOfGame(indexer))
                    target = entry.Instance;
                else if (target is IMemberReferenceOperation { Instance: var owner } member)
                {
                    if (owner is IInstanceReferenceOperation { ReferenceKind: InstanceReferenceKind.ImplicitReceiver })
                        return Array.Empty<ISymbol>();
                    if (owner?.Type?.IsValueType != true || owner is IInstanceReferenceOperation)
                        return new[] { member.Member };
                    target = owner;
                }
                else if (target is IInvocationOperation { Type: { IsValueType: false }, TargetMethod: var lender } && IsOfGame(lender))
                    return new[] { lender };
                else
                    return Array.Empty<ISymbol>();
            }
        }

        private static bool IsOfGame(ISymbol member) => member.DeclaringSyntaxReferences.Length > 0;

        private static bool IsChance(ISymbol method) => method.DeclaringSyntaxReferences.Any(static declared => declared.SyntaxTree.FilePath.EndsWith("Random.cs", StringComparison.Ordinal));

        private static bool IsOfBattle(ISymbol member) => member.ContainingType.Name == "LogicBody" || member.DeclaringSyntaxReferences.Any(static declared =>
            !IsWatched(declared.SyntaxTree.FilePath) && IsIn(declared.SyntaxTree.FilePath, battle));

        /// <summary>What the next step may hang on. A number or place that changes itself may be anybody's copy.</summary>
        private static bool IsState(ISymbol member) => IsOfBattle(member) && !member.ContainingType.IsValueType
            && !member.DeclaringSyntaxReferences.Any(static declared => IsIn(declared.SyntaxTree.FilePath, service))
            && !member.GetAttributes().Any(static mark => mark.AttributeClass?.Name == "NoStateAttribute");

        private static bool IsWatched(string path) => path.EndsWith(View, StringComparison.Ordinal) || path.EndsWith(Pacing, StringComparison.Ordinal);

        private static bool IsIn(string path, string[] folders) => path.Split('/', '\\').Any(folders.Contains);

        private static string NameOf(ISymbol member) => member.ContainingType.Name + "." + member.Name;

        private sealed class Method
        {
            public readonly bool Draws, IsWatched;
            public readonly ConcurrentQueue<ISymbol> Changes = new ConcurrentQueue<ISymbol>();
            public readonly ConcurrentQueue<(SyntaxNode Place, IMethodSymbol Callee)> Calls = new ConcurrentQueue<(SyntaxNode, IMethodSymbol)>();

            public Method(string path)
            {
                Draws = path.EndsWith(View, StringComparison.Ordinal);
                IsWatched = ViewAnalyzer.IsWatched(path) && !IsIn(path, town);
            }
        }
    }
}
