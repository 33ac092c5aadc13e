using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Analyzers
{
    /// <summary>
    /// Files named *.View.cs draw a battle that every client computes for himself. What they change or draw from its chance on one of
    /// them, the others never hear of.
    /// </summary>
    [DiagnosticAnalyzer(LanguageNames.CSharp)]
    public sealed class ViewAnalyzer : DiagnosticAnalyzer
    {
        public static readonly DiagnosticDescriptor Rule = new DiagnosticDescriptor(
            "ENG002",
            "Drawing code changes the battle",
            "A View file may not {0} '{1}', which belongs to the battle",
            "Reliability",
            DiagnosticSeverity.Warning,
            isEnabledByDefault: true);

        private const string View = ".View.cs";

        /// <summary>Decides when, not what: each client does so for itself.</summary>
        private const string Pacing = ".Pacing.cs";

        private static readonly string[] battle = { "Actors", "BattleDriver", "Foundation", "Modes", "Skills", "World" };

        /// <summary>Here each client has a world of its own.</summary>
        private static readonly string[] town = { "Lobby", "Town" };

        /// <summary>What changes a list, a set or a queue.</summary>
        private static readonly ImmutableHashSet<string> changes = ImmutableHashSet.Create(
            "Add", "AddRange", "Clear", "Dequeue", "Enqueue", "Insert", "Pop", "Push", "Remove", "RemoveAll", "RemoveAt", "Reverse", "Sort", "TryAdd");

        public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(Rule);

        public override void Initialize(AnalysisContext context)
        {
            context.EnableConcurrentExecution();
            context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
            // Only the drawing files are looked into, so the others cost nothing.
            context.RegisterOperationBlockStartAction(block =>
            {
                string path = block.OperationBlocks[0].Syntax.SyntaxTree.FilePath;
                if (!path.EndsWith(View, StringComparison.Ordinal) || IsIn(path, town))
                    return;
                block.RegisterOperationAction(static c => CheckTarget(c, ((IAssignmentOperation)c.Operation).Target),
                    OperationKind.SimpleAssignment, OperationKind.CompoundAssignment, OperationKind.CoalesceAssignment, OperationKind.DeconstructionAssignment);
                block.RegisterOperationAction(static c => CheckTarget(c, ((IIncrementOrDecrementOperation)c.Operation).Target), OperationKind.Increment, OperationKind.Decrement);
                block.RegisterOperationAction(CheckArgument, OperationKind.Argument);
                block.RegisterOperationAction(CheckCall, OperationKind.Invocation);
            });
        }

        private static void CheckArgument(OperationAnalysisContext context)
        {
            var argument = (IArgumentOperation)context.Operation;
            if (argument.Parameter?.RefKind is RefKind.Ref or RefKind.Out)
                CheckTarget(context, argument.Value);
        }

        private static void CheckCall(OperationAnalysisContext context)
        {
            var call = (IInvocationOperation)context.Operation;
            if (call.TargetMethod.DeclaringSyntaxReferences.Any(static declared => declared.SyntaxTree.FilePath.EndsWith("Random.cs", StringComparison.Ordinal)))
                Report(context, "draw from", call.TargetMethod);
            else if (changes.Contains(call.TargetMethod.Name) && !IsOfGame(call.TargetMethod))
                CheckTarget(context, call.Instance);
        }

        private static void CheckTarget(OperationAnalysisContext context, IOperation target)
        {
            if (target is ITupleOperation tuple)
            {
                foreach (var element in tuple.Elements)
                    CheckTarget(context, element);
            }
            else if (Changed(target) is { } member && IsOfBattle(member))
                Report(context, "change", member);
        }

        /// <summary>What keeps the change; none when it is a copy, or an object that is only being made.</summary>
        private static ISymbol Changed(IOperation target)
        {
            while (true)
            {
                if (target is IArrayElementReferenceOperation element)
                    target = element.ArrayReference;
                else if (target is IMemberReferenceOperation { Instance: var owner } member)
                {
                    if (owner is IInstanceReferenceOperation { ReferenceKind: InstanceReferenceKind.ImplicitReceiver })
                        return null;
                    if (owner?.Type?.IsValueType != true || owner is IInstanceReferenceOperation)
                        return member.Member;
                    target = owner;
                }
                else
                    return null;
            }
        }

        private static bool IsOfGame(ISymbol member) => member.DeclaringSyntaxReferences.Length > 0;

        private static bool IsOfBattle(ISymbol member) => member.DeclaringSyntaxReferences.Any(static declared =>
        {
            string path = declared.SyntaxTree.FilePath;
            return !path.EndsWith(View, StringComparison.Ordinal) && !path.EndsWith(Pacing, StringComparison.Ordinal) && IsIn(path, battle);
        });

        private static bool IsIn(string path, string[] folders) => path.Split('/', '\\').Any(folders.Contains);

        private static void Report(OperationAnalysisContext context, string deed, ISymbol member) =>
            context.ReportDiagnostic(Diagnostic.Create(Rule, context.Operation.Syntax.GetLocation(), deed, member.ContainingType.Name + "." + member.Name));
    }
}
