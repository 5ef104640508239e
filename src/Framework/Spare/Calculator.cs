/*
 * Evaluates an expression in one pass with two stacks, one for numbers and one for waiting
 * operators. An operator first applies the waiting ones of equal or higher rank, a closing
 * parenthesis applies those back to its opening one, and the end of the text applies the rest.
 * Apply replaces operands on the value stack with their result. Failures come back as a message in
 * place of the number.
 */
using System.Globalization;

namespace Brevatis.Framework;

/// <summary>A small calculator for typed expressions. Operators of equal rank are applied from left to right, even "^".</summary>
static class Calculator
{
    const string Digits = "0123456789.";

    public static string Calculate(string s)
    {
        // Other characters are dropped before parsing, so "1 2" is read as 12.
        s = string.Concat(s.Where("!%()*+-./^0123456789".Contains));
        var operators = new Stack<char>();
        var values = new Stack<double>();
        // Set when an operator lacks an operand. It ends the loop and turns further Apply calls
        // into no-ops, so the value pushed back becomes the result: "5+" gives 5.
        bool starved = false;
        for (int at = 0; at < s.Length && !starved; at++)
        {
            char one = s[at];
            if (Digits.Contains(one))
            {
                int end = at + 1;
                while (end < s.Length && Digits.Contains(s[end]))
                    end++;
                if (!double.TryParse(s.AsSpan(at, end - at), CultureInfo.InvariantCulture, out double number))
                    return "发现异常数据值.";
                values.Push(number);
                // The loop's own at++ then moves on to the first character after the number.
                at = end - 1;
            }
            else if (one == '(')
                operators.Push(one);
            else if (one == ')')
            {
                // TryPop also removes the opening parenthesis that ends the loop.
                while (operators.TryPop(out char above) && above != '(')
                    Apply(above);
            }
            else
            {
                // A minus at the start or after "(" is a sign, held as '!' to tell it from
                // subtraction.
                if (one == '-' && at < s.Length - 1 && (at == 0 || s[at - 1] == '('))
                    one = '!';
                // Equal ranks apply at once, so 2^3^2 is 64. A sign has no operand yet and must
                // not trigger anything.
                while (operators.TryPeek(out char above) && Rank(above) >= Rank(one) && one != '!')
                    Apply(operators.Pop());
                operators.Push(one);
            }
        }
        while (operators.TryPop(out char left))
            Apply(left);
        // "()" leaves no value, and "(2)(3)" leaves two, as nothing joins them.
        return values.Count switch
        {
            1 => values.Pop().ToString(CultureInfo.InvariantCulture),
            0 => "结果丢失..",
            _ => "运算没有完成.",
        };

        void Apply(char what)
        {
            if (starved || what == '(')
                return;
            if (!values.TryPop(out double right))
            {
                values.Push(0);
                starved = true;
            }
            else if (what == '!')
                values.Push(-right);
            else if (!values.TryPop(out double left))
            {
                values.Push(right);
                starved = true;
            }
            else
                values.Push(
                    what switch
                    {
                        '%' => left % right,
                        '*' => left * right,
                        '+' => left + right,
                        '-' => left - right,
                        '/' => MathHelper.Divide(left, right),
                        _ => Math.Pow(left, right),
                    }
                );
        }
    }

    /// <summary>
    /// '(' ranks lowest, so operators inside parentheses never apply those before them. '%', '^'
    /// and the sign share the top rank: 2*7%4 is 6, and -2^2 is 4.
    /// </summary>
    static int Rank(char what) =>
        what switch
        {
            '(' => 0,
            '+' or '-' => 1,
            '*' or '/' => 2,
            _ => 3,
        };
}
