/*
 * Builds the node trees by recursive descent, one method per level of precedence, from Conditions
 * (binds loosest) down to Leaf (binds tightest). Each of these methods starts with the tokenizer
 * on the first token of its part and leaves it on the first token after that part. ParseBool and
 * ParseDouble create a parser, enter at Conditions or Sum, and then demand that the text is used
 * up. The tokenizer advances with the parse and can't go back.
 */
namespace SimpleExpressionEngine;

/// <summary>
/// Reads conditions such as "Check_KeeperLevel(5) &amp;&amp; !(HaveCompleted_Task(12))". Syntax errors throw a FormatException.
/// A parenthesis at the start of a condition opens a group of conditions, never a sum.
/// </summary>
public sealed class Parser(Tokenizer tokenizer)
{
    // More than any sensible condition needs, and few enough not to overflow the stack.
    const int MostParts = 500;

    static readonly Func<double, double> negate = value => -value;
    /// <summary>
    /// Division by 0 doesn't throw: doubles give infinity or NaN.
    /// </summary>
    static readonly Func<double, double, double> add = (a, b) => a + b,
        subtract = (a, b) => a - b,
        multiply = (a, b) => a * b,
        divide = (a, b) => a / b;
    static readonly Func<double, double, bool> greater = (a, b) => a > b,
        greaterOrEqual = (a, b) => a >= b,
        less = (a, b) => a < b,
        lessOrEqual = (a, b) => a <= b,
        same = (a, b) => a == b,
        different = (a, b) => a != b;
    static readonly Func<bool, bool> not = value => !value;
    /// <summary>
    /// Both values are already computed when these run, so the forms that skip the right side would
    /// save nothing.
    /// </summary>
    static readonly Func<bool, bool, bool> and = (a, b) => a & b,
        or = (a, b) => a | b;

    /// <summary>
    /// Counts binary operators, condition groups, minus signs and leaves. It only grows, so each
    /// parse uses a new Parser.
    /// </summary>
    int parts;

    public static BooleanNode ParseBool(string text) => ParseBool(new Tokenizer(text));

    public static BooleanNode ParseBool(Tokenizer tokenizer)
    {
        var parser = new Parser(tokenizer);
        var node = parser.Conditions();
        // Without this check, "5 > 3 4" would pass as "5 > 3" and the rest would be lost.
        parser.ExpectEnd();
        return node;
    }

    public static DoubleNode ParseDouble(string text) => ParseDouble(new Tokenizer(text));

    public static DoubleNode ParseDouble(Tokenizer tokenizer)
    {
        var parser = new Parser(tokenizer);
        var node = parser.Sum();
        parser.ExpectEnd();
        return node;
    }

    void ExpectEnd()
    {
        if (tokenizer.Token != Token.EOF)
            throw new FormatException("Unexpected characters at end of expression");
    }

    /// <summary>
    /// Moves on only if the token matches; otherwise the tokenizer stays put and the caller can try
    /// something else.
    /// </summary>
    bool Take(Token token)
    {
        if (tokenizer.Token != token)
            return false;
        tokenizer.NextToken();
        return true;
    }

    /// <summary>Caps the number of parts, which also limits how deep parsing and evaluation recurse.</summary>
    void CountPart()
    {
        if (++parts > MostParts)
            throw new FormatException("The expression has too many parts");
    }

    /// <summary>"And" and "or" have the same precedence and group from the left.</summary>
    BooleanNode Conditions()
    {
        var left = Negatable();
        while (true)
        {
            var operation = tokenizer.Token switch
            {
                Token.And => and,
                Token.Or => or,
                _ => null,
            };
            if (operation == null)
                return left;
            CountPart();
            tokenizer.NextToken();
            // The tree so far becomes the left side: "1 || 0 && 0" is read as "(1 || 0) && 0" and
            // gives false, where C# would give true.
            left = new ConditionalBinaryNode(left, Negatable(), operation);
        }
    }

    /// <summary>
    /// "!" covers a whole comparison: "!2 &gt; 5" means "!(2 &gt; 5)", which is true. A second "!"
    /// right after the first ends up in Leaf and throws.
    /// </summary>
    BooleanNode Negatable() => Take(Token.Not) ? new BooleanUnaryNode(Group(), not) : Group();

    BooleanNode Group()
    {
        // "(1 + 2) > 2" therefore throws: the group is closed as a condition, and ExpectEnd then
        // meets ">". "2 < (1 + 2)" works, because there Leaf takes the parenthesis.
        if (!Take(Token.OpenParens))
            return Comparison();
        // Counted before the recursion, so that a long run of "(" is stopped on the way down.
        CountPart();
        var node = Conditions();
        return Take(Token.CloseParens) ? node : throw new FormatException("expect a close parens here");
    }

    BooleanNode Comparison()
    {
        var left = Sum();
        var comparison = tokenizer.Token switch
        {
            Token.GreaterThan => greater,
            Token.GreaterEqual => greaterOrEqual,
            Token.LessThan => less,
            Token.LessEqual => lessOrEqual,
            Token.Equal => same,
            Token.NotEqual => different,
            _ => null,
        };
        if (comparison == null)
            return new BooleanLiteralNode(left);
        tokenizer.NextToken();
        // Comparisons don't chain: in "1 < 2 < 3" the second "<" is left over and makes the caller
        // throw.
        return new ComparisonBinaryNode(left, Sum(), comparison);
    }

    DoubleNode Sum()
    {
        var left = Product();
        while (true)
        {
            var operation = tokenizer.Token switch
            {
                Token.Add => add,
                Token.Subtract => subtract,
                _ => null,
            };
            if (operation == null)
                return left;
            CountPart();
            tokenizer.NextToken();
            // Grouping from the left matters for subtraction: "10 - 4 - 3" is (10 - 4) - 3 = 3,
            // not 9.
            left = new DoubleBinaryNode(left, Product(), operation);
        }
    }

    DoubleNode Product()
    {
        var left = Signed();
        while (true)
        {
            var operation = tokenizer.Token switch
            {
                Token.Multiply => multiply,
                Token.Divide => divide,
                _ => null,
            };
            if (operation == null)
                return left;
            CountPart();
            tokenizer.NextToken();
            left = new DoubleBinaryNode(left, Signed(), operation);
        }
    }

    DoubleNode Signed()
    {
        // Plus signs change nothing and are skipped in a loop. Each minus sign recurses and is
        // counted, so "--5" gives 5 through two nodes.
        while (Take(Token.Add)) { }
        if (!Take(Token.Subtract))
            return Leaf();
        CountPart();
        return new DoubleUnaryNode(Signed(), negate);
    }

    DoubleNode Leaf()
    {
        CountPart();
        switch (tokenizer.Token)
        {
            case Token.Number:
                // Number has to be read before NextToken, which may overwrite it. The same goes
                // for Identifier below.
                var literal = new DoubleLiteralNode(tokenizer.Number);
                tokenizer.NextToken();
                return literal;
            case Token.OpenParens:
                tokenizer.NextToken();
                var sum = Sum();
                return Take(Token.CloseParens) ? sum : throw new FormatException("Missing close parenthesis");
            case Token.Identifier:
                string name = tokenizer.Identifier;
                tokenizer.NextToken();
                return Take(Token.OpenParens) ? new DoubleFunctionCallNode(name, Arguments()) : new DoubleVariableNode(name);
            default:
                throw new FormatException($"Unexpect token: {tokenizer.Token}");
        }
    }

    DoubleNode[] Arguments()
    {
        var arguments = new List<DoubleNode>();
        // At least one argument is required: in "f()" Sum meets ")" and throws, as it does after
        // the comma in "f(1,)".
        do arguments.Add(Sum());
        while (Take(Token.Comma));
        return Take(Token.CloseParens) ? [.. arguments] : throw new FormatException("Missing close parenthesis");
    }
}
