-- The first script of all, before the game reads its tables. What it leaves among the globals, every other script finds.

-- One of the values, by a number that needs no chance: the same all day long.
function Pick(values, number)
    return values[number % #values + 1]
end

-- The text with a name in place of its %s. A name may bear a percent sign: it is put in, not read as a pattern.
function PutIn(text, name)
    local before, after = text:match("^(.-)%%s(.*)$")
    return before .. name .. after
end
