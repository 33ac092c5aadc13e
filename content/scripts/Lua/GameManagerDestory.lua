-- The last script, when the program ends.
print("See you in the wood!")
